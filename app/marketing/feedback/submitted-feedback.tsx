/*
 * Draws one row of given feedback: the order and the comment on the left, the rating and the day
 * it was submitted on the right.
 */
import { formatDate } from '#app/foundation/text/dates.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { OrderText } from './order-text.tsx';
import type { OrderFeedback } from './records.ts';

/** What a customer said of an order. */
export function SubmittedFeedback({ order }: { order: OrderFeedback }) {
  // The badge is green for 4 and 5, amber for 3 and red for 1 and 2; a missing rating gets no
  // badge.
  const { rating, comment, submittedAt } = order;
  return (
    <li className="flex items-start justify-between gap-3 py-3">
      <div className="flex min-w-0 flex-col gap-1">
        <OrderText order={order} />
        {comment && <p className="break-words text-slate-700">{comment}</p>}
      </div>
      <div className="flex shrink-0 flex-col items-end gap-1">
        {rating && <Badge tone={rating > 3 ? 'green' : rating > 2 ? 'amber' : 'red'}>{rating} of 5</Badge>}
        <span className="text-slate-500 text-xs">{formatDate(submittedAt, 'day month year', 'device')}</span>
      </div>
    </li>
  );
}
