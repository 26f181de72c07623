import type { OrderItem, OrderListRow } from '#app/business/orders/orders.ts';

export type ItemWithFiles = Pick<OrderItem, 'id' | 'designFiles'> &
  Partial<Pick<OrderItem, 'productName' | 'itemProductionStage'>>;

/** What the row of an order tells of its items: the files in one list, names and stages in the other. */
export function itemsOfRow({ items, itemDetails }: OrderListRow): ItemWithFiles[] {
  return (items ?? []).map((item) => ({ ...itemDetails?.find(({ id }) => id === item.id), ...item }));
}
