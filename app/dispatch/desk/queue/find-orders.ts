/*
 * Narrows the queue to the orders whose number, customer, sales agent or phone matches the search,
 * and keeps their order.
 */
import type { DispatchQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import { someHolds } from '#app/foundation/text/lists.ts';

/** The orders that a search lets through. */
export function findOrders(orders: readonly DispatchQueueOrder[], search: string): readonly DispatchQueueOrder[] {
  const wanted = search.trim();
  // Spaces alone count as no search and give back the same array.
  if (!wanted) return orders;
  return orders.filter(({ orderNo, customerName, salesAgentName, customerPhone }) =>
    someHolds([orderNo, customerName, salesAgentName, customerPhone], wanted),
  );
}
