/*
 * Shows the movements of the sticker stock as a table, or as cards on a phone, under a button that
 * asks the parent to load them again. StickerMovements takes the rows from its props, lets
 * useGrowingList decide which of them are shown, and hands that part to Table or Cards. The
 * element with the list's end ref has to follow the last row shown, so the two layouts place it
 * differently. Nothing is loaded or changed here.
 */
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { type ListEnd, useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { usePhoneLayout } from '#app/foundation/ui/page/use-phone-layout.ts';
import { MovementType } from '#app/production/paper-inventory/movement-type.tsx';
import { STICKER_STOCK_TYPES, type StickerStockTransaction } from '#app/production/paper-inventory/records.ts';
import { SignedSheets } from '#app/production/paper-inventory/signed-sheets.tsx';

type StickerMovementsProps = {
  /** Absent when they couldn't be loaded. */
  movements: readonly StickerStockTransaction[] | undefined;
  /**
   * Only marks the button as busy; rows that are already there stay in view.
   */
  isReloading: boolean;
  onRefresh: () => void;
};

/** What came into the office's stock, and which jobs used it. */
export function StickerMovements({ movements, isReloading, onRefresh }: StickerMovementsProps) {
  const isPhone = usePhoneLayout();
  // An absent list grows like an empty one, but only a loaded list without rows says "No
  // transactions yet": the length of undefined is undefined, not 0. While movements are absent,
  // the section shows its header without rows or that sentence.
  const { shown, end } = useGrowingList(movements ?? [], '', 50);
  return (
    <section className="overflow-clip rounded-xl border border-slate-200 bg-white">
      <header className="flex items-center justify-between gap-3 px-4 py-3 phone:px-3">
        <h2 className="font-semibold text-slate-900">Transaction History</h2>
        <Button small busy={isReloading} onClick={onRefresh}>
          Refresh
        </Button>
      </header>
      {movements?.length === 0 && (
        <p className="border-slate-100 border-t px-4 py-8 text-center text-slate-600">No transactions yet</p>
      )}
      {shown.length > 0 && (isPhone ? <Cards movements={shown} /> : <Table movements={shown} end={end} />)}
      {isPhone && <div ref={end} />}
    </section>
  );
}

type TableProps = {
  movements: readonly StickerStockTransaction[];
  end: ListEnd;
};

/**
 * The end mark sits inside the TableBox, right below the table; for Cards, StickerMovements puts
 * it after the list. A row without notes shows a dash, even when it has a reference.
 */
function Table({ movements, end }: TableProps) {
  return (
    <TableBox label="Sticker movements" className="rounded-none border-0 border-t">
      <table className="data-table">
        <thead>
          <tr>
            <th>Date</th>
            <th>Type</th>
            <th className="amount">Sheets</th>
            <th className="amount">Balance After</th>
            <th>Ref / Notes</th>
          </tr>
        </thead>
        <tbody>
          {movements.map((movement) => (
            <tr key={movement.id}>
              <td className="whitespace-nowrap">{formatDate(movement.createdAt, 'day month year time')}</td>
              <td>
                <MovementType code={movement.transactionType} table={STICKER_STOCK_TYPES} />
              </td>
              <td className="amount">
                <SignedSheets sheets={movement.sheets} zeroTone="yellow" />
              </td>
              <td className="amount">{formatNumber(movement.balanceAfter)}</td>
              <td className="break-words text-slate-600">
                <Reference movement={movement} /> {movement.notes || '—'}
              </td>
            </tr>
          ))}
        </tbody>
      </table>
      <div ref={end} />
    </TableBox>
  );
}

/**
 * When reference and notes are both empty, the whole line is dropped, where the table shows a
 * dash. A movement of 0 sheets is yellow, as in the table; 25 is green with a plus sign and -25 is
 * red.
 */
function Cards({ movements }: { movements: readonly StickerStockTransaction[] }) {
  return (
    <ul>
      {movements.map((movement) => (
        <li key={movement.id} className="flex flex-col gap-1.5 border-slate-100 border-t p-3">
          <div className="flex items-start justify-between gap-3">
            <div className="flex flex-col items-start gap-1">
              <MovementType code={movement.transactionType} table={STICKER_STOCK_TYPES} />
              <span className="text-slate-500 text-xs">{formatDate(movement.createdAt, 'day month year time')}</span>
            </div>
            <p className="shrink-0 text-right tabular-nums">
              <SignedSheets sheets={movement.sheets} zeroTone="yellow" />
              <span className="block text-slate-500 text-xs">Bal {formatNumber(movement.balanceAfter)}</span>
            </p>
          </div>
          {(movement.referenceId || movement.notes) && (
            <p className="break-words text-slate-600">
              <Reference movement={movement} /> {movement.notes}
            </p>
          )}
        </li>
      ))}
    </ul>
  );
}

/**
 * An empty referenceId is returned as it is, and React renders an empty string as nothing, so
 * callers needn't check it first.
 */
function Reference({ movement: { referenceId } }: { movement: StickerStockTransaction }) {
  return referenceId && <strong className="font-medium text-blue-800">{referenceId}</strong>;
}
