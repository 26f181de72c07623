import { useState } from 'react';
import { formatNumber } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { CleanedInput } from '#app/foundation/ui/cleaned-input.tsx';
import { Dialog } from '#app/foundation/ui/dialog.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import { storedSheets } from '#app/production/board/sheets/stored-sheets.ts';
import type { Board } from '#app/production/board/use-board.ts';
import type { PrintSheet } from '#app/production/records/sheets.ts';
import { fitOnSheet, multipleProblem, type PlaceableItem, piecesOnSheets, piecesPrinted } from './placing.ts';
import type { Placing } from './use-placing.ts';

type PlaceOnSheetDialogProps = {
  /** As it was when the dialog was opened: its run holds until the dialog closes. */
  sheet: PrintSheet;
  item: PlaceableItem;
  board: Board;
  placing: Placing;
};

/** How often an item goes on a sheet, and what comes of it. */
export function PlaceOnSheetDialog({ sheet, item, board, placing }: PlaceOnSheetDialogProps) {
  const { quantity: run } = sheet;
  const fitOn = (sheets: readonly PrintSheet[]) => {
    const latest = sheets.find(({ id }) => id === sheet.id);
    const placed = piecesOnSheets(sheets).get(item.id) ?? 0;
    return { isGone: !latest, placed, fit: fitOnSheet({ ...(latest ?? sheet), quantity: run }, item, placed) };
  };
  const { placed, fit } = fitOn(board.sheets.data ?? []);
  const [text, setText] = useState(() => String(fit.max));
  const multiple = Number.parseInt(text, 10);
  const printed = piecesPrinted(multiple || 0, run, fit.balance);
  const remaining = fit.balance - printed;

  const place = async () => {
    const sheets = await storedSheets(board);
    if (!sheets) return;
    const latest = fitOn(sheets);
    const problem = latest.isGone ? 'This sheet no longer exists.' : multipleProblem(multiple, latest.fit);
    if (problem) return showMessage(problem);
    placing.dialog.close();
    placing.place(sheet.id, {
      orderItemId: item.id,
      multiple,
      quantityOnSheet: piecesPrinted(multiple, run, latest.fit.balance),
      areaSqInches: latest.fit.itemArea * multiple,
    });
  };

  return (
    <Dialog
      title="Place on Sheet"
      onClose={placing.dialog.close}
      onSubmit={place}
      actions={
        <>
          <Button onClick={placing.dialog.close}>Cancel</Button>
          <Button type="submit" tone="primary" busy={placing.isPlacing()}>
            Place on Sheet
          </Button>
        </>
      }
    >
      <p className="break-words text-slate-600">
        {item.productName} · {sheet.sheetNo}
      </p>
      <dl className="grid grid-cols-2 gap-x-4 gap-y-1 rounded-lg bg-slate-50 p-3">
        <Fact label="Order Qty">{item.quantity}</Fact>
        <Fact label="Already Assigned">{placed}</Fact>
        <Fact label="Balance Qty">{fit.balance}</Fact>
        <Fact label="Sheet Qty">{run}</Fact>
        <Fact label="Will Print">{printed}</Fact>
        <Fact label="Remaining After" look={remaining > 0 ? 'text-orange-700' : 'text-green-700'}>
          {remaining}
        </Fact>
      </dl>
      <Field
        label="Multiple (×)"
        required
        hint={`Max: ${fit.max}× · Suggested: ${fit.max}× (fills balance exactly)`}
        error={multiple > fit.max ? `Exceeds max allowed (${fit.max}×)` : null}
      >
        {(box) => (
          <CleanedInput
            {...box}
            className="field-box"
            inputMode="numeric"
            value={text}
            onValue={setText}
            clean={(typed) => withinLimits(typed, fit.max)}
          />
        )}
      </Field>
    </Dialog>
  );
}

/** A typed number becomes the nearest one that can be placed; what is none stays. */
function withinLimits(typed: string, max: number): string {
  const number = Number.parseInt(typed, 10);
  return Number.isNaN(number) ? typed : String(Math.max(1, Math.min(number, max)));
}

function Fact({ label, look, children }: { label: string; look?: string; children: number }) {
  return (
    <div className="flex flex-wrap justify-between gap-x-2">
      <dt className="text-slate-600">{label}</dt>
      <dd className={classNames('font-semibold tabular-nums', look ?? 'text-slate-900')}>{formatNumber(children)}</dd>
    </div>
  );
}
