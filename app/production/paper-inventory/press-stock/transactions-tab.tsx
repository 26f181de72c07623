/*
 * Lists the movements of paper at the presses, with a filter by press above them. The records and
 * the chosen press come from the page, and useGrowingList decides how many of the movements are
 * drawn. They go to a table or, on a phone, to cards, and each layout has its own place for the
 * element that marks the end of the list.
 */
import type { Vendor } from '#app/business/vendors/vendors.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { type ListEnd, useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { usePhoneLayout } from '#app/foundation/ui/page/use-phone-layout.ts';
import { MovementType } from '#app/production/paper-inventory/movement-type.tsx';
import { NothingYet } from '#app/production/paper-inventory/nothing-yet.tsx';
import { QualityBadge } from '#app/production/paper-inventory/quality-badge.tsx';
import { PAPER_TRANSACTION_TYPES, type PaperTransaction } from '#app/production/paper-inventory/records.ts';
import { SignedSheets } from '#app/production/paper-inventory/signed-sheets.tsx';
import { PressFilter } from './press-filter.tsx';
import type { PressRecords } from './use-press-records.ts';

/**
 * The choice of press travels with the records, because usePressRecords puts it into the request;
 * the tab keeps no copy.
 */
type TransactionsTabProps = { transactions: PressRecords<PaperTransaction>; vendors: readonly Vendor[] };

/** When paper came to the presses, and when they printed on it. */
export function TransactionsTab({ transactions, vendors }: TransactionsTabProps) {
  // Data is missing until an answer has come. That is why the message about no transactions asks
  // for a length of exactly 0 and stays away during the first load.
  const { data, isLoading, pressId, setPressId } = transactions;
  const isPhone = usePhoneLayout();
  // The ref called end must sit on one element at a time. Table places it after its rows, inside
  // the TableBox; on a phone it follows the cards. Without it the hook would have no element to
  // tell where the list ends.
  const { shown, end } = useGrowingList(data ?? [], pressId, 50);
  return (
    <>
      <PressFilter vendors={vendors} value={pressId} onChange={setPressId} />
      <FailedLoad loads={{ 'the transactions': transactions }} />
      {isLoading && <Loading />}
      {data?.length === 0 && <NothingYet title="No transactions yet" />}
      {shown.length > 0 && (isPhone ? <Cards movements={shown} /> : <Table movements={shown} end={end} />)}
      {isPhone && <div ref={end} />}
    </>
  );
}

/**
 * What the table needs beyond the cards is the end marker, since the cards leave that to the tab.
 */
type TableProps = {
  movements: readonly PaperTransaction[];
  end: ListEnd;
};

/**
 * Rendered only when there is at least one movement, so its head never stands over an empty body.
 * Missing or empty notes become a dash, which keeps the column from looking unfilled.
 */
function Table({ movements, end }: TableProps) {
  return (
    <TableBox label="Paper movements">
      <table className="data-table">
        <thead>
          <tr>
            <th>Date</th>
            <th>Press</th>
            <th>Paper</th>
            <th>Type</th>
            <th className="amount">Sheets</th>
            <th className="amount">Balance After</th>
            <th>Notes</th>
          </tr>
        </thead>
        <tbody>
          {movements.map((movement) => (
            <tr key={movement.id}>
              <td className="whitespace-nowrap">{formatDate(movement.createdAt, 'day month year time')}</td>
              <td className="font-medium">{movement.press.name}</td>
              <td>
                <span className="flex flex-wrap items-center gap-1.5">
                  {movement.gsm} GSM <QualityBadge quality={movement.quality} />
                </span>
              </td>
              <td>
                <MovementType code={movement.transactionType} table={PAPER_TRANSACTION_TYPES} />
              </td>
              <td className="amount">
                <SignedSheets sheets={movement.sheets} zeroTone="red" />
              </td>
              <td className="amount">{formatNumber(movement.balanceAfter)}</td>
              <td className="break-words text-slate-600">{movement.notes || '—'}</td>
            </tr>
          ))}
        </tbody>
      </table>
      <div ref={end} />
    </TableBox>
  );
}

/**
 * Holds the same facts as a row of Table, so a new column there needs a place here too. Notes
 * follow the date after a dot, and without notes the dot goes as well, where the table would show
 * a dash.
 */
function Cards({ movements }: { movements: readonly PaperTransaction[] }) {
  return (
    <ul className="flex flex-col gap-2">
      {movements.map((movement) => (
        <li key={movement.id} className="flex flex-col gap-1.5 rounded-xl border border-slate-200 bg-white p-3">
          <div className="flex items-start justify-between gap-3">
            <div className="min-w-0">
              <p className="break-words font-medium text-slate-900">{movement.press.name}</p>
              <p className="mt-1 flex flex-wrap items-center gap-1.5 text-slate-700">
                {movement.gsm} GSM <QualityBadge quality={movement.quality} />{' '}
                <MovementType code={movement.transactionType} table={PAPER_TRANSACTION_TYPES} />
              </p>
            </div>
            <p className="shrink-0 text-right tabular-nums">
              <SignedSheets sheets={movement.sheets} zeroTone="red" />
              <span className="block text-slate-500 text-xs">Bal {formatNumber(movement.balanceAfter)}</span>
            </p>
          </div>
          <p className="break-words text-slate-500 text-xs">
            {formatDate(movement.createdAt, 'day month year time')}
            {movement.notes && ` · ${movement.notes}`}
          </p>
        </li>
      ))}
    </ul>
  );
}
