import type { CreateOrderRequest } from '#app/business/orders/new-order.ts';
import type { OrderListRow } from '#app/business/orders/orders.ts';
import { type PagedResult, settleLostWrite } from '#app/foundation/service/request.ts';
import { askToSendAgain, type Evidence, type Found, tellReading } from '#app/foundation/service/send-once.ts';
import { readRows } from '#app/foundation/service/use-send-new.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import { formatDate, indiaDay, indiaToday } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { askWhich } from '#app/foundation/ui/message-box.ts';
import { readOrderRow } from '#app/orders/records/read-order-row.ts';

/**
 * The order list tells whether an order has arrived. Its customer may have others like it, so the person says which one
 * it is: nothing but the day need be known before, and no list that can't be read holds up a first try.
 */
export const orderListTells: Evidence<CreateOrderRequest, string, OrderListRow> = {
  readBefore: async () => indiaToday(),
  find: findCreated,
};

async function findCreated({ customer, items }: CreateOrderRequest, day: string): Promise<Found<OrderListRow>> {
  // A customer who is known may have another phone in the list than in his estimate.
  for (const search of [customer.phone, customer.name]) {
    const orders = tellReading(await readOrders(search));
    if (!orders) return orders === null ? askToSendAgain() : 'unsure';
    const matches = orders.filter(
      ({ date, itemDetails }) => indiaDay(date) >= day && quantitiesOf(itemDetails ?? []) === quantitiesOf(items),
    );
    if (matches.length > 0) return askWhichIsIt(matches);
  }
  return 'missing';
}

function readOrders(search = '') {
  const query = new URLSearchParams({ page: '1', limit: '25', status: 'ALL', search });
  return readRows(`/orders?${query}`, ({ data }: PagedResult<OrderListRow>) => asList(data).map(readOrderRow));
}

async function askWhichIsIt(orders: OrderListRow[]): Promise<Found<OrderListRow>> {
  settleLostWrite();
  const order = await askWhich(
    'The server gave no answer to your last try. These orders have the same quantities: choose yours, or send it with "None of these".',
    orders,
    {
      title: 'Is your order here already?',
      nameOf: ({ orderNo, customerName, totalAmount, date }) =>
        `${orderNo}, ${customerName}, ${formatMoney(totalAmount)}, ${formatDate(date, 'time')}`,
    },
  );
  if (order === undefined) return 'unsure';
  return order ? { arrived: true, row: order } : 'again';
}

function quantitiesOf(items: readonly { quantity: number }[]): string {
  return items
    .map(({ quantity }) => quantity)
    .sort((a, b) => a - b)
    .join();
}
