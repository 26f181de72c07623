import type { ItemWithoutSlab } from './records.ts';

/** The orders that remain once a product has its slab: its items leave every order, and emptied orders leave the list. */
export function withoutProduct<List extends string, Order extends Record<List, ItemWithoutSlab[]>>(
  orders: Order[],
  list: List,
  productId: string,
): Order[] {
  return orders
    .map((order) => ({ ...order, [list]: order[list].filter((item) => item.productId !== productId) }))
    .filter((order) => order[list].length > 0);
}
