import { someHolds } from '#app/foundation/text/lists.ts';
import type { ProductionItem, ProductionOrder } from '#app/production/records/orders.ts';

/** A row of a list: an item with its order. */
export type ListedItem = { order: ProductionOrder; item: ProductionItem };

/** As it is drawn among the others. */
export type GroupedItem = ListedItem & {
  /** It speaks for the order: number, customer and note stand with it alone. */
  isFirstOfOrder: boolean;
  /** Every second order is tinted. */
  isTinted: boolean;
};

/** The items that a list wants and the search finds, in the service's order. */
export function listItems(
  orders: readonly ProductionOrder[],
  isWanted: (item: ProductionItem) => boolean,
  search: string,
): ListedItem[] {
  const wanted = search.trim();
  return orders.flatMap((order) =>
    order.items
      .filter((item) => isWanted(item) && someHolds([order.orderNo, order.customerName, item.productName], wanted))
      .map((item) => ({ order, item })),
  );
}

export function groupByOrder(items: readonly ListedItem[]): GroupedItem[] {
  let group = -1;
  return items.map((listed, index) => {
    const isFirstOfOrder = listed.order.id !== items[index - 1]?.order.id;
    if (isFirstOfOrder) group++;
    return { ...listed, isFirstOfOrder, isTinted: group % 2 === 1 };
  });
}
