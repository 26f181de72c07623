/*
 * Lists the purchase bills with their tax, total and what is still to be paid. An entry in the
 * compact layout holds all that the table does, with the total in its first line and the rest
 * below.
 */
import { formatMoney } from '#app/foundation/text/money.ts';
import { BookSection, EntryHead } from './book-section.tsx';
import type { Books } from './use-books.ts';

/**
 * "Payable" heads the balance of the bill and not its total; the cells follow this order.
 */
const COLUMNS = ['Bill', 'Vendor', { figure: 'GST' }, { figure: 'Total' }, { figure: 'Payable' }, 'Status'];

/**
 * A status is shown with its first underscore as a space, so one of three words would keep its
 * second.
 */
export function PurchaseBillSection({ books: { data, loads } }: { books: Books }) {
  return (
    <BookSection
      title="Purchase Bills"
      rows={data?.bills}
      load={loads.bills}
      columns={COLUMNS}
      cells={(bill) => (
        <>
          <td className="font-medium">{bill.billNumber}</td>
          <td className="name">{bill.vendorName}</td>
          <td className="amount">{formatMoney(bill.taxAmount)}</td>
          <td className="amount">{formatMoney(bill.totalAmount)}</td>
          <td className="amount">{formatMoney(bill.balanceAmount)}</td>
          <td>{bill.status.replace('_', ' ')}</td>
        </>
      )}
      entry={(bill) => (
        <>
          <EntryHead name={bill.billNumber} party={bill.vendorName} amount={formatMoney(bill.totalAmount)} />
          <p className="flex flex-wrap gap-x-3 text-slate-600 text-xs tabular-nums">
            <span>GST {formatMoney(bill.taxAmount)}</span>
            <span>Payable {formatMoney(bill.balanceAmount)}</span>
            <span>{bill.status.replace('_', ' ')}</span>
          </p>
        </>
      )}
    />
  );
}
