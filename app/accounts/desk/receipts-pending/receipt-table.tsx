/*
 * Shows the same receipts and parts as the cards, in a table with the total in its foot. Heads,
 * body cells and foot are written separately and meet only by their order, so a new column has to
 * be added to all of them.
 */
import { RECEIPT_COLUMNS, ReceiptCells } from '#app/accounts/desk/receipt-text.tsx';
import { formatMoney } from '#app/foundation/text/money.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import type { ReceiptListProps } from './receipt-cards.tsx';

/**
 * Amount and Actions are missing here because they have heads of their own. Hence a boundary's
 * note spans two columns more than this list, and the total's label spans just this list, which
 * puts the sum under Amount.
 */
const COLUMNS = [...RECEIPT_COLUMNS, 'Account', 'Ref No'];

/** Keeps its width on phones too, and scrolls sideways there. */
export function ReceiptTable({ receipts, markOf, end, total, parts }: ReceiptListProps) {
  // A failed row's note needs a tr and td around it, as a tbody takes only rows. The mark of the
  // list's end is a div, and so stands behind the table rather than in it.
  return (
    <TableBox label="Receipts pending">
      <table className="data-table last-two min-w-5xl [&_:is(td,th)]:px-2">
        <thead>
          <tr>
            {COLUMNS.map((column) => (
              <th key={column}>{column}</th>
            ))}
            <th className="amount">Amount</th>
            <th>Actions</th>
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
              <tr {...markOf(receipt.id)}>
                <ReceiptCells receipt={receipt} />
                <td>{receipt.paymentAccountName}</td>
                <td className="min-w-36">{parts.reference(receipt)}</td>
                <td className="amount font-medium">{formatMoney(receipt.amount)}</td>
                <td>{parts.actions(receipt)}</td>
              </tr>
            </Boundary>
          ))}
        </tbody>
        <tfoot>
          <tr className="bg-slate-50 font-semibold">
            <td colSpan={COLUMNS.length}>{total.label}</td>
            <td className="amount">{total.amount}</td>
            <td />
          </tr>
        </tfoot>
      </table>
      <div ref={end} />
    </TableBox>
  );
}
