/*
 * Asks how many times an item goes on a sheet and shows what that leaves of the order. The fit is
 * worked out on every render from the board's sheets, and once more from freshly loaded ones on
 * submit. Only if the multiple passes that second check does the dialog close and hand the
 * placement to `placing`. The run stays the one the dialog was opened with, while everything else
 * follows the latest sheet.
 */
import { useState } from 'react';
import type { PrintSheet } from '#app/business/production/sheets.ts';
import { CleanedInput } from '#app/foundation/ui/boxes/cleaned-input.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { Pieces } from '#app/production/board/sheets/pieces.tsx';
import { storedSheets } from '#app/production/board/sheets/stored-sheets.ts';
import type { Board } from '#app/production/board/use-board.ts';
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
  // Used for the display as well as for the check on submit, so both follow the same rules. A
  // sheet that isn't in the list falls back to the one passed in and is marked as gone. Setting
  // `quantity` after the spread keeps the opened run even if the sheet has been changed since.
  const fitOn = (sheets: readonly PrintSheet[]) => {
    const latest = sheets.find(({ id }) => id === sheet.id);
    const placed = piecesOnSheets(sheets).get(item.id) ?? 0;
    return { isGone: !latest, placed, fit: fitOnSheet({ ...(latest ?? sheet), quantity: run }, item, placed) };
  };
  const { placed, fit } = fitOn(board.sheets.data ?? []);
  // Starts at the largest multiple that fits. The function runs only on the first render, so a
  // later change on the board moves the limit but not the text.
  const [text, setText] = useState(() => String(fit.max));
  // NaN while the box is empty; the line below turns that into 0, so the counts still read as
  // numbers.
  const multiple = Number.parseInt(text, 10);
  const printed = piecesPrinted(multiple || 0, run, fit.balance);
  const remaining = fit.balance - printed;
  // Only adds a remark to the hint: true when the largest multiple prints exactly the pieces that
  // are left.
  const fillsBalance = piecesPrinted(fit.max, run, fit.balance) === fit.balance;

  const place = async () => {
    // Also where they have just come: a colleague may place the same pieces at the same time.
    const sheets = await storedSheets(board.sheets.reload);
    // Without fresh sheets nothing can be checked, so it stops here with the dialog still open.
    if (!sheets) return;
    const latest = fitOn(sheets);
    // A missing sheet is tested first, because its fit was made from the old copy and could still
    // look fine.
    const problem = latest.isGone ? 'This sheet no longer exists.' : multipleProblem(multiple, latest.fit);
    if (problem) return showMessage(problem);
    placing.dialog.close();
    // Quantity and area come from the fresh fit and not from the one on screen. With an item area
    // of 40 and a multiple of 3 the area is 120 square inches.
    const placement = {
      orderItemId: item.id,
      multiple,
      quantityOnSheet: piecesPrinted(multiple, run, latest.fit.balance),
      areaSqInches: latest.fit.itemArea * multiple,
    };
    // Gets the sheets that the check was made on, so that both work from the same state.
    placing.place(sheet.id, placement, sheets);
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
      <dl className="grid grid-cols-3 gap-x-2 gap-y-3 rounded-lg bg-slate-50 p-3">
        <Pieces label="Order Qty" count={item.quantity} />
        <Pieces label="Already Assigned" count={placed} />
        <Pieces label="Balance Qty" count={fit.balance} />
        <Pieces label="Sheet Qty" count={run} />
        <Pieces label="Will Print" count={printed} />
        <Pieces label="Remaining After" count={remaining} look={remaining > 0 ? 'text-orange-700' : 'text-green-700'} />
      </dl>
      <Field
        label="Multiple (×)"
        required
        hint={`Max: ${fit.max}× · Suggested: ${fit.max}×${fillsBalance ? ' (fills balance exactly)' : ''}`}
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
  // Text that doesn't start with a number, an empty box included, is returned unchanged, so the
  // box can be cleared to type anew.
  const number = Number.parseInt(typed, 10);
  // With a maximum of 4, a typed 12 becomes 4 and a 0 becomes 1. The lower limit is applied last:
  // with a maximum of 0 the result is 1, which the field then marks as too many.
  return Number.isNaN(number) ? typed : String(Math.max(1, Math.min(number, max)));
}
