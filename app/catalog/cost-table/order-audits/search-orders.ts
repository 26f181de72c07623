import { someHolds } from '#app/foundation/text/lists.ts';
import type { OrderWithoutRate } from './records.ts';

/** The orders of which any text that the card shows, or the status as it is stored, holds the search. */
export function searchOrders(orders: OrderWithoutRate[], search: string): OrderWithoutRate[] {
  const wanted = search.trim();
  if (!wanted) return orders;
  return orders.filter((order) => someHolds(searchedTexts(order), wanted));
}

function searchedTexts({
  orderNo,
  customerName,
  customerPhone,
  salesAgentName,
  status,
  itemsWithNoRate,
}: OrderWithoutRate) {
  return [
    orderNo,
    customerName,
    customerPhone,
    salesAgentName,
    status,
    String(status ?? '').replaceAll('_', ' '),
    ...itemsWithNoRate.flatMap(({ sku, productName, category }) => [sku, productName, category]),
  ];
}
