import type { OrderCustomer } from '#app/business/customers/customers.ts';
import type { OrderListRow } from '#app/business/orders/orders.ts';
import type { PagedResult } from '#app/foundation/service/request.ts';
import { type Told, tellReading } from '#app/foundation/service/send-once.ts';
import { readRows } from '#app/foundation/service/use-send-new.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { askWhich } from '#app/foundation/ui/messages/message-box.ts';
import { readOrderRow } from '#app/orders/records/read-order-row.ts';

/** The ids of the orders that were answered with "None of these" while a form is open: nobody is asked about one twice. */
export type OtherOrders = Set<string>;

/** The latest orders of a customer that fit. */
export async function findOrders(
  { phone, name }: Partial<OrderCustomer>,
  fits: (order: OrderListRow) => boolean,
): Promise<Told<OrderListRow[]>> {
  // A customer who is known may have another phone in the list than in his estimate. Both are on their way at once.
  for (const reading of [phone, name].map(readOrders)) {
    const orders = tellReading(await reading);
    if (!orders) return orders;
    const found = orders.filter(fits);
    if (found.length > 0) return found;
  }
  return [];
}

export function readOrders(search = '') {
  const query = new URLSearchParams({ page: '1', limit: '25', status: 'ALL', search });
  return readRows(`/orders?${query}`, ({ data }: PagedResult<OrderListRow>) => asList(data).map(readOrderRow));
}

/** Asks which of them it is: null for none, undefined where that is left open. */
export async function askWhichOrder(
  orders: readonly OrderListRow[],
  others: OtherOrders,
  { title, text }: { title: string; text: string },
): Promise<OrderListRow | null | undefined> {
  const order = await askWhich(text, orders, {
    title,
    nameOf: ({ orderNo, customerName, totalAmount, date }) =>
      `${orderNo}, ${customerName}, ${formatMoney(totalAmount)}, ${formatDate(date, 'day month time')}`,
  });
  if (order === null) for (const { id } of orders) others.add(id);
  return order;
}
