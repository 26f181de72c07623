/*
 * Shows customers as a column of cards, the compact counterpart of the table. Each card has a
 * boundary of its own, so one that fails to render gives way to a note while the others stay. The
 * cards hold no state: which one is open comes in as `openId`, and a click goes out through
 * `onToggle`. Reminder button and courier details are made by the functions in `parts`, so the
 * hooks behind them stay with the owner of the list.
 */
import { ChevronDown, ChevronUp } from 'lucide-react';
import type { ReactNode } from 'react';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import type { ListEnd } from '#app/foundation/ui/lists/use-growing-list.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { CustomerIdentity, OrderStatusPills, OutstandingAmount, ProductStatusPills } from './customer-texts.tsx';
import type { CustomerOutstanding, OutstandingOrderShipment } from './records.ts';

/**
 * The tab spreads one object of this shape into the cards or the table, so a change here concerns
 * both looks.
 */
export type CustomerListProps = {
  /**
   * Those to draw now, which can be fewer than the filters found.
   */
  customers: readonly CustomerOutstanding[];
  /**
   * Ref of the growing list. It sits on an empty item behind the last card and has to stay last.
   */
  end: ListEnd;
  shipmentsOf: (customer: CustomerOutstanding) => readonly OutstandingOrderShipment[];
  /** The customer whose courier details show. */
  openId: string | null;
  /**
   * Called for opening and closing alike; the owner compares the id with `openId` to tell which it
   * is.
   */
  onToggle: (customerId: string) => void;
  /**
   * Functions instead of finished nodes: `courierDetails` is called for the open card only,
   * `reminder` for each card.
   */
  parts: Record<'reminder' | 'courierDetails', (customer: CustomerOutstanding) => ReactNode>;
};

/**
 * `rest` goes to each card untouched, so a prop added to `CustomerListProps` reaches
 * `CustomerCard` without a change here.
 */
export function CustomerCards({ customers, end, ...rest }: CustomerListProps) {
  return (
    <ul className="flex flex-col gap-2">
      {customers.map((customer) => (
        <Boundary key={customer.customerId} what={customer.customerName} around={(note) => <li>{note}</li>}>
          <CustomerCard customer={customer} {...rest} />
        </Boundary>
      ))}
      <li ref={end} aria-hidden />
    </ul>
  );
}

type CustomerCardProps = Omit<CustomerListProps, 'customers' | 'end'> & { customer: CustomerOutstanding };

function CustomerCard({ customer, shipmentsOf, openId, onToggle, parts }: CustomerCardProps) {
  const { customerId, orderStatuses, productStatuses, orderNumbers } = customer;
  // With `openId` null no card matches and all are closed.
  const isOpen = customerId === openId;
  const Chevron = isOpen ? ChevronUp : ChevronDown;
  return (
    <li className="flex flex-col gap-2 rounded-xl border border-slate-200 bg-white p-3">
      <div className="flex justify-between gap-3">
        <CustomerIdentity customer={customer} shipments={shipmentsOf(customer)} />
        <p className="shrink-0 text-right">
          <span className="block text-slate-500 text-xs">Outstanding</span>
          <OutstandingAmount amount={customer.outstandingAmount} />
        </p>
      </div>
      <CustomerFigures customer={customer} />
      {(orderStatuses || productStatuses) && (
        <p className="flex flex-wrap gap-1">
          <OrderStatusPills {...customer} />
          <ProductStatusPills {...customer} />
        </p>
      )}
      <p className="break-words text-slate-500 text-xs">{orderNumbers}</p>
      <div className="flex flex-wrap gap-2 *:flex-1">
        <Button small aria-expanded={isOpen} onClick={() => onToggle(customerId)}>
          Courier / COD <Chevron className="size-4" aria-hidden />
        </Button>
        {parts.reminder(customer)}
      </div>
      {isOpen && parts.courierDetails(customer)}
    </li>
  );
}

function CustomerFigures({ customer }: { customer: CustomerOutstanding }) {
  // The keys are the labels on screen, and their order is the order shown. `||` puts a dash for an
  // empty seller text or date as well as for a missing one.
  const figures = {
    Seller: customer.sellerNames || '—',
    Orders: formatNumber(customer.orderCount),
    Total: formatMoney(customer.totalAmount),
    Paid: formatMoney(customer.paidAmount),
    Last: formatDate(customer.lastOrderDate) || '—',
  };
  return (
    <dl className="flex flex-wrap gap-x-3 gap-y-0.5 text-xs">
      {Object.entries(figures).map(([label, text]) => (
        <div key={label} className="flex min-w-0 gap-1">
          <dt className="text-slate-500">{label}</dt>
          <dd className="min-w-0 break-words tabular-nums">{text}</dd>
        </div>
      ))}
    </dl>
  );
}
