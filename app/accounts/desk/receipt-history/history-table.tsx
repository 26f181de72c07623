/*
 * Draws the receipt history as a table with a total in its foot. The headings, the cells of
 * `HistoryRow`, the row that stands in for a failed receipt and the foot all have to agree on
 * eleven columns. The `end` ref goes on an element behind the table, since a `div` can't stand
 * among the rows.
 */
import { RECEIPT_COLUMNS, ReceiptCells } from '#app/accounts/desk/receipt-text.tsx';
import type { TotalText } from '#app/accounts/desk/total-line.tsx';
import type { ReceiptRow } from '#app/business/money/receipts.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import type { ListEnd } from '#app/foundation/ui/lists/use-growing-list.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { VerificationBadge } from './verification-badge.tsx';

const COLUMNS = [...RECEIPT_COLUMNS, 'Status', 'Verified By', 'Verified At', 'Account'];

/**
 * Shared with the cards, so that the tab can hand the same values to either look.
 */
export type HistoryListProps = {
  /**
   * The part shown so far, which can be shorter than what the total covers.
   */
  receipts: readonly ReceiptRow[];
  end: ListEnd;
  /**
   * Ready to print; nothing is added up here.
   */
  total: TotalText;
};

/** Keeps its width on phones too, and scrolls sideways there. */
export function HistoryTable({ receipts, end, total }: HistoryListProps) {
  return (
    <TableBox label="Receipt history">
      <table className="data-table min-w-5xl [&_:is(td,th)]:px-2">
        <thead>
          <tr>
            {COLUMNS.map((column) => (
              <th key={column}>{column}</th>
            ))}
            <th>UTR / Ref No</th>
            <th className="amount">Amount</th>
          </tr>
        </thead>
        <tbody>
          {receipts.map((receipt) => (
            <Boundary
              key={receipt.id}
              what={receipt.orderNo}
              around={(note) => (
                <tr>
                  <td colSpan={COLUMNS.length + 2}>{note}</td>
                </tr>
              )}
            >
              <HistoryRow receipt={receipt} />
            </Boundary>
          ))}
        </tbody>
        <tfoot>
          <tr className="bg-slate-50 font-semibold">
            <td colSpan={8}>{total.label}</td>
            <td />
            <td />
            <td className="amount">{total.amount}</td>
          </tr>
        </tfoot>
      </table>
      <div ref={end} />
    </TableBox>
  );
}

/**
 * `ReceiptCells` fills the first five columns and the six cells here the rest, in the order of the
 * headings. An empty text gets a dash just like a missing one.
 */
function HistoryRow({ receipt }: { receipt: ReceiptRow }) {
  return (
    <tr>
      <ReceiptCells receipt={receipt} />
      <td>
        <VerificationBadge receipt={receipt} />
      </td>
      <td>{receipt.verifiedByName || '—'}</td>
      <td className="whitespace-nowrap">{formatDate(receipt.verifiedAt, 'day month time') || '—'}</td>
      <td>{receipt.paymentAccountName}</td>
      <td className="min-w-28 break-all font-mono text-xs">{receipt.referenceNumber || '—'}</td>
      <td className="amount font-medium">{formatMoney(receipt.amount)}</td>
    </tr>
  );
}
