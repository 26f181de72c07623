import { type Estimate, readListedEstimates } from '#app/business/books/estimates.ts';
import type { OrderListRow } from '#app/business/orders/orders.ts';
import { readRecords } from '#app/foundation/service/read-fields.ts';
import { readRows } from '#app/foundation/service/use-send-new.ts';
import { indiaDay } from '#app/foundation/text/dates.ts';
import { lastTenDigits } from '#app/foundation/text/phones.ts';
import type { Catalogue } from '#app/orders/create/lines/catalogue.ts';
import type { OrderEntry } from '#app/orders/create/order-entry.ts';
import { askWhichOrder, findOrders, type OtherOrders } from './find-order.ts';

/**
 * An estimate may have become an order that it couldn't be marked with. Asks for it: null where there is none, undefined
 * where that is left open. A list that can't be read holds nothing up.
 */
export async function askForConverted(
  { estimateNumber, estimateDate, items }: Estimate,
  { customer, lines }: OrderEntry,
  { products }: Catalogue,
  others: OtherOrders,
): Promise<OrderListRow | null | undefined> {
  // The lines may have been changed before it was made, or now.
  const wanted = [readRecords(items), lines].map((entries) =>
    contentOf(entries.map(({ productId, quantity }) => ({ productName: products.get(productId)?.name, quantity }))),
  );
  const isCustomers = ({ customerName, customerPhone }: OrderListRow) =>
    lastTenDigits(customerPhone) === customer.phone || plain(customerName) === plain(customer.name);
  const orders = await findOrders(
    customer,
    (order) =>
      !others.has(order.id) &&
      order.status !== 'CANCELLED' &&
      indiaDay(order.date) >= indiaDay(estimateDate) &&
      isCustomers(order) &&
      wanted.includes(contentOf(order.itemDetails ?? [])),
  );
  if (!orders?.length) return null;
  const path = `/billing/estimates?search=${encodeURIComponent(customer.name)}`;
  const { data: estimates } = await readRows(path, readListedEstimates);
  // What another estimate has become isn't in doubt.
  const unmarked = orders.filter(
    ({ orderNo }) => !estimates?.some(({ convertedOrderNumber }) => convertedOrderNumber === orderNo),
  );
  if (unmarked.length === 0) return null;
  return askWhichOrder(unmarked, others, {
    title: `Has ${estimateNumber} become an order already?`,
    text: 'These orders of the customer have the same products and quantities. Choose the one that was made from the estimate, and only the estimate is marked. With "None of these" a new order is created.',
  });
}

function contentOf(items: readonly { productName?: string; quantity: number }[]): string {
  return items
    .map(({ productName, quantity }) => `${quantity} ${productName}`)
    .sort()
    .join('\n');
}

function plain(name: string): string {
  return name.trim().toUpperCase();
}
