/*
 * Draws two lines about an order for the feedback lists, falling back to the order's id when it
 * has no number and dropping the delivery part when no date is known.
 */
import { formatDate } from '#app/foundation/text/dates.ts';
import type { OrderFeedback } from './records.ts';

/** Whose order it was, and when it arrived. */
export function OrderText({ order: { orderId, orderNo, customerName, deliveredAt } }: { order: OrderFeedback }) {
  return (
    <div className="min-w-0 break-words">
      <p className="font-medium">{customerName || '— unknown —'}</p>
      <p className="text-slate-500 text-xs">
        {orderNo || orderId}
        {deliveredAt && ` · delivered ${formatDate(deliveredAt, 'day month year', 'device')}`}
      </p>
    </div>
  );
}
