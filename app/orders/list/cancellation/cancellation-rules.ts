import type { OrderListItem, OrderListRow } from '#app/business/orders/orders.ts';

/** What the accounts desk is asked to cancel; without `itemIds` it is the whole order. */
export type CancellationRequest = { itemIds?: string[]; reason: string };

const PAST_CANCELLING = ['CANCELLED', 'DISPATCHED', 'DELIVERED'];

/** The items that nobody has begun to print. */
export function cancellableItems({ itemDetails }: OrderListRow): OrderListItem[] {
  return (itemDetails ?? []).filter(
    ({ itemProductionStage, cancelledAt }) => itemProductionStage === 'NOT_PRINTED' && !cancelledAt,
  );
}

export function canRequestCancellation(order: OrderListRow): boolean {
  return (
    !PAST_CANCELLING.includes(order.status) && !order.cancellationRequestedAt && cancellableItems(order).length > 0
  );
}

export function canCancelWholeOrder(order: OrderListRow): boolean {
  const count = order.itemDetails?.length ?? 0;
  return count > 0 && cancellableItems(order).length === count;
}
