import type { OrderListRow } from '#app/business/orders/orders.ts';

/** An order as it was last loaded, for what is open about it. One that has left the list stays as it was. */
export function latestOrder(order: OrderListRow, loaded: readonly OrderListRow[] | undefined): OrderListRow {
  return loaded?.find(({ id }) => id === order.id) ?? order;
}
