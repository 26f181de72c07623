/*
 * Draws purchase bills as a list of cards, taking the same props as the table so that either can
 * be used for the same list. Each card has its own Boundary, keyed by the bill's id and named by
 * its number. Dates, GST badge, balance and status come from the helpers that the table uses too,
 * so both layouts word them alike.
 */
import type { PurchaseBill } from '#app/business/books/purchase-bills.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { Balance, GstBadge, shownDay, statusText } from './bill-looks.tsx';
import type { BillListProps } from './bill-table.tsx';

/**
 * The note of a Boundary is wrapped in a list item because a ul may hold only list items. For the
 * same reason the end marker is an empty li; it is rendered after the last card, also when there
 * are no bills.
 */
export function BillCards({ bills, end }: BillListProps) {
  return (
    <ul className="flex flex-col gap-2">
      {bills.map((bill) => (
        <Boundary key={bill.id} what={bill.billNumber} around={(note) => <li>{note}</li>}>
          <BillCard bill={bill} />
        </Boundary>
      ))}
      <li ref={end} aria-hidden />
    </ul>
  );
}

/**
 * Due date and notes leave no empty line behind when they are missing, while the amounts are
 * written whatever their value.
 */
function BillCard({ bill }: { bill: PurchaseBill }) {
  const { billNumber, billDate, dueDate, vendorName, notes, taxableAmount, taxAmount, totalAmount, paidAmount } = bill;
  return (
    <li className="flex flex-col gap-1.5 rounded-xl border border-slate-200 bg-white p-3 tabular-nums">
      <div className="flex justify-between gap-3">
        <div className="min-w-0 break-words">
          <p>
            <span className="font-semibold">{billNumber}</span> · {shownDay(billDate)}
          </p>
          <p>{vendorName}</p>
          {dueDate && <p className="text-slate-500 text-xs">Due {shownDay(dueDate)}</p>}
        </div>
        <div className="flex shrink-0 flex-col items-end gap-1">
          <span className="font-semibold">{formatMoney(totalAmount)}</span>
          <GstBadge {...bill} />
        </div>
      </div>
      {notes && <p className="break-words text-slate-600">{notes}</p>}
      <p className="flex justify-between gap-3 text-slate-600 text-xs">
        <span>{`Taxable ${formatMoney(taxableAmount)} · GST ${formatMoney(taxAmount)}`}</span>
        <span className="text-right">{statusText(bill)}</span>
      </p>
      <p className="flex justify-between gap-3 text-slate-600 text-xs">
        <span>Paid {formatMoney(paidAmount)}</span>
        <span>
          Bal <Balance {...bill} />
        </span>
      </p>
    </li>
  );
}
