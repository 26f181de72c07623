import type { CreateOrderRequest } from '#app/business/orders/new-order.ts';
import type { OrderListRow } from '#app/business/orders/orders.ts';
import { settleLostWrite } from '#app/foundation/service/request.ts';
import { askToSendAgain, type Evidence, type Found } from '#app/foundation/service/send-once.ts';
import { indiaDay, indiaToday } from '#app/foundation/text/dates.ts';
import { askWhichOrder, findOrders, type OtherOrders } from './find-order.ts';

/**
 * The order list tells whether an order has arrived. Its customer may have others like it, so the person says which one
 * it is: nothing but the day need be known before, and no list that can't be read holds up a first try.
 */
export function orderListTells(others: OtherOrders): Evidence<CreateOrderRequest, string, OrderListRow> {
  return {
    readBefore: async () => indiaToday(),
    find: async ({ customer, items }, day) => {
      const orders = await findOrders(
        customer,
        ({ id, date, itemDetails }) =>
          !others.has(id) && indiaDay(date) >= day && quantitiesOf(itemDetails ?? []) === quantitiesOf(items),
      );
      if (!orders) return orders === null ? askToSendAgain() : 'unsure';
      return orders.length > 0 ? askWhichIsIt(orders, others) : 'missing';
    },
  };
}

async function askWhichIsIt(orders: readonly OrderListRow[], others: OtherOrders): Promise<Found<OrderListRow>> {
  settleLostWrite();
  const order = await askWhichOrder(orders, others, {
    title: 'Is your order here already?',
    text: 'The server gave no answer to your last try. These orders have the same quantities: choose yours, or send it with "None of these".',
  });
  if (order === undefined) return 'unsure';
  return order ? { arrived: true, row: order } : 'again';
}

function quantitiesOf(items: readonly { quantity: number }[]): string {
  return items
    .map(({ quantity }) => quantity)
    .sort((a, b) => a - b)
    .join();
}
