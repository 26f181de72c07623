/*
 * Draws the head of an item's card from four fields of its order. The wording and the tone of the
 * age badge both come from `orderDate`, so they tell of the same age, and an order with no agent's
 * name gets no badge for one.
 */
import { orderAgeText, orderAgeTone } from '#app/foundation/text/order-age.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import type { ProductionOrder } from '#app/production/records/orders.ts';

type OrderHeadProps = { order: Pick<ProductionOrder, 'orderNo' | 'orderDate' | 'salesAgentName' | 'customerName'> };

/** Whose an item is: the top of its card on a phone. */
export function OrderHead({ order }: OrderHeadProps) {
  return (
    <div className="flex flex-col gap-1 bg-slate-50 px-3 py-2.5">
      <p className="flex flex-wrap items-center gap-1.5">
        <strong className="font-bold text-slate-900">{order.orderNo}</strong>
        <Badge tone={orderAgeTone(order.orderDate)}>{orderAgeText(order.orderDate, 'short')}</Badge>
        {order.salesAgentName && <Badge>{order.salesAgentName}</Badge>}
      </p>
      <p className="break-words font-medium text-slate-800">{order.customerName}</p>
    </div>
  );
}
