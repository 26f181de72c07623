/*
 * Draws purchase bills as a table with one row per bill, and declares the props that the cards
 * share. Each row has its own Boundary, so a note about one bill takes the place of that row and
 * the others stay. The end marker follows the table inside the same box, since a div can't stand
 * among table rows.
 */
import type { PurchaseBill } from '#app/business/books/purchase-bills.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import type { ListEnd } from '#app/foundation/ui/lists/use-growing-list.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { Balance, GstBadge, shownDay, statusText } from './bill-looks.tsx';

/**
 * BillTable and BillCards both take these props, so one can replace the other without further
 * changes. The bills are read-only because, without a search, findBills hands over the very array
 * it was given.
 */
export type BillListProps = {
  bills: readonly PurchaseBill[];
  end: ListEnd;
};

/**
 * The note spans 10 columns, as many as the header has. A column added or removed has to be
 * changed in three places: the header, the colSpan and the cells of BillRow.
 */
export function BillTable({ bills, end }: BillListProps) {
  return (
    <TableBox label="Purchase bills">
      <table className="data-table min-w-4xl [&_:is(td,th)]:px-2">
        <thead>
          <tr>
            <th>Bill</th>
            <th>Date</th>
            <th>Vendor</th>
            <th>Type</th>
            <th className="amount">Taxable</th>
            <th className="amount">GST</th>
            <th className="amount">Total</th>
            <th className="amount">Paid</th>
            <th className="amount">Balance</th>
            <th>Status</th>
          </tr>
        </thead>
        <tbody>
          {bills.map((bill) => (
            <Boundary
              key={bill.id}
              what={bill.billNumber}
              around={(note) => (
                <tr>
                  <td colSpan={10}>{note}</td>
                </tr>
              )}
            >
              <BillRow bill={bill} />
            </Boundary>
          ))}
        </tbody>
      </table>
      <div ref={end} />
    </TableBox>
  );
}

/**
 * The cells follow the order of the header in BillTable; nothing but their position ties them to
 * it.
 */
function BillRow({ bill }: { bill: PurchaseBill }) {
  return (
    <tr>
      <td className="break-words">
        <span className="font-medium">{bill.billNumber}</span>
        {bill.notes && <div className="text-slate-500 text-xs">{bill.notes}</div>}
      </td>
      <td className="whitespace-nowrap">
        {shownDay(bill.billDate)}
        {bill.dueDate && <div className="text-slate-500 text-xs">Due {shownDay(bill.dueDate)}</div>}
      </td>
      <td className="name">{bill.vendorName}</td>
      <td>
        <GstBadge {...bill} />
      </td>
      <td className="amount">{formatMoney(bill.taxableAmount)}</td>
      <td className="amount">{formatMoney(bill.taxAmount)}</td>
      <td className="amount font-bold">{formatMoney(bill.totalAmount)}</td>
      <td className="amount">{formatMoney(bill.paidAmount)}</td>
      <td className="amount">
        <Balance {...bill} />
      </td>
      <td>{statusText(bill)}</td>
    </tr>
  );
}
