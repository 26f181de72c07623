/*
 * Draws customers as a table for wide screens, where a row can be opened to show the full address
 * and the purchase history beneath it. Each customer is a component of its own with its own
 * usePurchases, so several can be open at once. The summary row reads the newest purchase from the
 * same list that the opened part shows in full. Missing values mostly appear as a dash, so that
 * the columns stay readable.
 */
import { ChevronRight } from 'lucide-react';
import { memo } from 'react';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { locationText, productsText } from './customer-texts.ts';
import { HistoryState } from './history-state.tsx';
import type { ListedCustomer, Purchase } from './records.ts';
import { usePurchases } from './use-purchases.ts';

/**
 * Must equal the number of headings in CustomerTable, or the opened row won't span the whole
 * width.
 */
const COLUMNS = 8;

export function CustomerTable({ customers }: { customers: readonly ListedCustomer[] }) {
  return (
    <TableBox label="Customers">
      <table className="data-table [&>*>tr>*]:px-2 [&>tbody>tr>*]:align-top">
        <thead>
          <tr>
            <th className="w-1/5">Customer</th>
            <th className="w-1/5">Location / Address</th>
            <th>Last Purchase</th>
            <th>Invoice</th>
            <th>Agent</th>
            <th className="w-1/5">Products</th>
            <th className="amount">Orders</th>
            <th className="amount">Total</th>
          </tr>
        </thead>
        <tbody>
          {customers.map((customer) => (
            <CustomerRow key={customer.id} customer={customer} />
          ))}
        </tbody>
      </table>
    </TableBox>
  );
}

/**
 * memo spares the rows whose customer object stays the same when more customers are loaded;
 * opening one row redraws just that row.
 */
const CustomerRow = memo(function CustomerRow({ customer }: { customer: ListedCustomer }) {
  const { businessName, phone, email, address, lastSalesAgentName, orderCount, totalRevenue } = customer;
  const history = usePurchases(customer);
  const { isOpen, purchases } = history;
  // Taken as the newest purchase, so the list must begin with it. Without purchases it is
  // undefined, and the date, invoice and products cells each show a dash.
  const [last] = purchases;
  // A customer gives one table row or two, so they are held by a fragment: a wrapping element
  // isn't allowed inside tbody. The address is cut to two lines in its cell, so the title carries
  // it whole, and an empty one leaves the title out. In the opened row the purchase table is drawn
  // only when there are purchases, so its headings never stand over nothing, while HistoryState is
  // there either way.
  return (
    <>
      <tr className={isOpen ? 'bg-slate-50' : 'hover:bg-slate-50'}>
        <td className="name">
          <button
            type="button"
            aria-expanded={isOpen}
            onClick={history.toggle}
            className="-mt-1 -ml-1 flex items-start gap-1 rounded py-1 text-left font-semibold text-slate-900 touch:min-h-11"
          >
            <ChevronRight
              className={classNames('mt-0.5 size-4 shrink-0 text-slate-400', isOpen && 'rotate-90')}
              aria-hidden
            />
            <span className="break-words">{businessName || '-'}</span>
          </button>
          <p className="break-words pl-4 text-slate-500 text-xs">
            {phone || '-'} · {email || '-'}
          </p>
        </td>
        <td title={address || undefined}>
          {locationText(customer) || '-'}
          <p className="line-clamp-2 text-slate-500 text-xs">{address || 'No address'}</p>
        </td>
        <td className="whitespace-nowrap">{formatDate(last?.orderDate) || '-'}</td>
        <td className="whitespace-nowrap">{last?.invoiceNumber || '-'}</td>
        <td>{lastSalesAgentName || '-'}</td>
        <td>
          <span className="line-clamp-3">{(last && productsText(last)) || '-'}</span>
        </td>
        <td className="amount">{formatNumber(orderCount)}</td>
        <td className="amount font-semibold">{formatMoney(totalRevenue, 'none')}</td>
      </tr>
      {isOpen && (
        <tr className="bg-slate-50">
          <td colSpan={COLUMNS}>
            <div className="flex flex-col gap-2 px-3 pb-2">
              <p>Full address: {address || 'No address saved'}</p>
              {purchases.length > 0 && <PurchaseTable purchases={purchases} />}
              <HistoryState history={history} />
            </div>
          </td>
        </tr>
      )}
    </>
  );
});

/**
 * The table within an opened row. It has its own columns, independent of COLUMNS, and draws the
 * purchases in the order in which they are given.
 */
function PurchaseTable({ purchases }: { purchases: readonly Purchase[] }) {
  return (
    <table className="data-table rounded-lg border border-slate-200 bg-white text-xs">
      <thead>
        <tr>
          <th>Date</th>
          <th>Invoice</th>
          <th>Order</th>
          <th>Agent</th>
          <th>Products</th>
          <th className="amount">Total</th>
        </tr>
      </thead>
      <tbody>
        {purchases.map((purchase) => (
          <tr key={purchase.id}>
            <td>{formatDate(purchase.orderDate) || '-'}</td>
            <td>{purchase.invoiceNumber || '-'}</td>
            <td>{purchase.orderNo}</td>
            <td>{purchase.salesAgentName || '-'}</td>
            <td>{productsText(purchase) || '-'}</td>
            <td className="amount">{formatMoney(purchase.total, 'none')}</td>
          </tr>
        ))}
      </tbody>
    </table>
  );
}
