import { Pencil } from 'lucide-react';
import { Link } from 'react-router';
import type { OrderListItem, OrderListRow } from '#app/business/orders/orders.ts';

type SuperEditLinkProps = { order: OrderListRow; item: OrderListItem; editsItems: boolean };

/** To the page that changes an item although it is already being made. Not once it has left or is cancelled. */
export function SuperEditLink({ order, item, editsItems }: SuperEditLinkProps) {
  if (!editsItems || !item.id || item.dispatchStatus === 'DISPATCHED' || item.cancelledAt) return null;
  const label = 'Super-admin edit (quantity/quality/amount)';
  return (
    <Link
      to={`/orders/super-edit?${new URLSearchParams({ orderId: order.id, itemId: item.id })}`}
      aria-label={label}
      title={label}
      className="inline-flex size-6 shrink-0 items-center justify-center rounded-md text-slate-500 hover:bg-slate-200 hover:text-slate-900 phone:-my-2 phone:size-11 desk:touch:size-10"
    >
      <Pencil className="size-3.5 phone:size-4" aria-hidden />
    </Link>
  );
}
