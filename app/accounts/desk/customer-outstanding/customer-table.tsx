/*
 * Draws the customers as a table: one row each, a details row under the open one, and a footer
 * with the total. It keeps no state: the chevron calls `onToggle` with the customer's id, and the
 * row opens once a new `openId` comes back in the props. The reminder cell and the courier details
 * are functions in `parts`, so whoever renders the table decides what stands there. The `end` ref
 * sits on an empty div after the table, below the last drawn row.
 */
import { ChevronDown, ChevronUp } from 'lucide-react';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import type { CustomerListProps } from './customer-cards.tsx';
import { CustomerIdentity, OrderStatusPills, OutstandingAmount, ProductStatusPills } from './customer-texts.tsx';
import type { CustomerOutstanding } from './records.ts';

/**
 * Must equal the number of header cells, as the note and the details row span the whole width with
 * it. The footer counts by itself: 6 + 1 + 5 = 12, which puts the total under Outstanding, the
 * seventh column. A new column means changing all of these.
 */
const COLUMN_COUNT = 12;

type CustomerTableProps = CustomerListProps & {
  /** Of all that pass the filters, also those that are still to be drawn. */
  total: { count: number; outstanding: number };
};

/** Keeps its width on phones too, and scrolls sideways there. */
export function CustomerTable({ customers, end, total, ...rest }: CustomerTableProps) {
  // A `tbody` may hold only rows, so the note of a `Boundary` is wrapped in a row with one wide
  // cell. `customerId` is the key, so it has to be unique in the list.
  return (
    <TableBox label="Customers">
      <table className="data-table min-w-5xl text-xs [&_:is(td,th)]:px-1.5">
        <thead>
          <tr>
            <th>
              <span className="sr-only">Courier / COD</span>
            </th>
            <th>Customer</th>
            <th>Seller</th>
            <th className="amount">Orders</th>
            <th className="amount">Total Billing</th>
            <th className="amount">Paid</th>
            <th className="amount">Outstanding</th>
            <th>Order Status</th>
            <th>Product Status</th>
            <th>Last Order</th>
            <th>Order Nos</th>
            <th>Reminder</th>
          </tr>
        </thead>
        <tbody>
          {customers.map((customer) => (
            <Boundary
              key={customer.customerId}
              what={customer.customerName}
              around={(note) => (
                <tr>
                  <td colSpan={COLUMN_COUNT}>{note}</td>
                </tr>
              )}
            >
              <CustomerRow customer={customer} {...rest} />
            </Boundary>
          ))}
        </tbody>
        <tfoot>
          <tr className="bg-slate-50 font-semibold">
            <td colSpan={6}>{`Total Outstanding (${formatNumber(total.count)} customers)`}</td>
            <td className="amount">{formatMoney(total.outstanding)}</td>
            <td colSpan={5} />
          </tr>
        </tfoot>
      </table>
      <div ref={end} />
    </TableBox>
  );
}

/**
 * The table hands these on by spreading `rest`, so a prop added to `CustomerListProps` reaches the
 * rows without a change in `CustomerTable`.
 */
type CustomerRowProps = Omit<CustomerListProps, 'customers' | 'end'> & { customer: CustomerOutstanding };

function CustomerRow({ customer, shipmentsOf, openId, onToggle, parts }: CustomerRowProps) {
  const { customerId, orderNumbers } = customer;
  // There is one `openId` for the whole list, so opening a customer closes the one before.
  // `parts.courierDetails` is called only for the open row.
  const isOpen = customerId === openId;
  const Chevron = isOpen ? ChevronUp : ChevronDown;
  return (
    <>
      <tr>
        <td className="px-0.5!">
          <IconButton label="View courier / COD details" aria-expanded={isOpen} onClick={() => onToggle(customerId)}>
            <Chevron className="size-4" aria-hidden />
          </IconButton>
        </td>
        <td className="name">
          <CustomerIdentity customer={customer} shipments={shipmentsOf(customer)} />
        </td>
        <td>{customer.sellerNames || '—'}</td>
        <td className="amount">{formatNumber(customer.orderCount)}</td>
        <td className="amount">{formatMoney(customer.totalAmount)}</td>
        <td className="amount">{formatMoney(customer.paidAmount)}</td>
        <td className="amount">
          <OutstandingAmount amount={customer.outstandingAmount} />
        </td>
        <td>
          <div className="flex flex-wrap gap-1">
            <OrderStatusPills {...customer} />
          </div>
        </td>
        <td>
          <div className="flex flex-wrap gap-1">
            <ProductStatusPills {...customer} />
          </div>
        </td>
        <td className="whitespace-nowrap">{formatDate(customer.lastOrderDate) || '—'}</td>
        <td className="max-w-20 truncate" title={orderNumbers}>
          {orderNumbers}
        </td>
        <td>{parts.reminder(customer)}</td>
      </tr>
      {isOpen && (
        <tr className="bg-slate-50">
          <td colSpan={COLUMN_COUNT}>{parts.courierDetails(customer)}</td>
        </tr>
      )}
    </>
  );
}
