import { someHolds } from '#app/foundation/text/lists.ts';
import type { ProductionItem, ProductionOrder } from '#app/production/records/orders.ts';

/** A row of a list: an item with its order. */
export type ListedItem = {
  order: ProductionOrder;
  item: ProductionItem;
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
  const groups = orders
    .map((order) => ({
      order,
      items: order.items.filter(
        (item) => isWanted(item) && someHolds([order.orderNo, order.customerName, item.productName], wanted),
      ),
    }))
    .filter(({ items }) => items.length > 0);
  return groups.flatMap(({ order, items }, group) =>
    items.map((item, index) => ({ order, item, isFirstOfOrder: index === 0, isTinted: group % 2 === 1 })),
  );
}
