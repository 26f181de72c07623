/*
 * Picks the one badge that says where an item stands, by testing the states from the most final to
 * the least.
 */
import type { OrderListItem, OrderListRow } from '#app/business/orders/orders.ts';
import { dispatchStatusOf, ITEM_DISPATCH_STATUSES } from '#app/business/orders/vocabularies.ts';
import { ITEM_PRODUCTION_STAGES } from '#app/business/production/vocabularies.ts';
import { Badge, CodeBadge } from '#app/foundation/ui/badge.tsx';

/** Where an item stands: cancelled, on its way out, or how far it is made. */
export function ItemBadge({ item, order }: { item: OrderListItem; order: OrderListRow }) {
  const { cancelledAt, itemProductionStage } = item;
  const dispatchStatus = dispatchStatusOf(item);
  // Comes first because it outranks the rest: an item with `cancelledAt` set reads "Cancelled"
  // even if it also has a dispatch status. A cancelled order marks all its items so.
  if (cancelledAt || order.status === 'CANCELLED') return <Badge tone="red">Cancelled</Badge>;
  if (dispatchStatus) return <CodeBadge code={dispatchStatus} table={ITEM_DISPATCH_STATUSES} />;
  return <CodeBadge code={itemProductionStage} table={ITEM_PRODUCTION_STAGES} />;
}
