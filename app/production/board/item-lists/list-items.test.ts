import { expect, test } from 'vitest';
import { readProductionOrder } from '#app/production/records/orders.ts';
import { groupByOrder, listItems } from './list-items.ts';

const orders = [
  { id: '1', orderNo: 'QV-1', customerName: 'Lotus', items: [{ productName: 'Cards' }, { productName: 'Envelopes' }] },
  {
    id: '2',
    orderNo: 'QV-2',
    customerName: 'Naidu',
    items: [{ productName: 'Envelopes' }, { productName: 'Stickers' }],
  },
].map((order) => readProductionOrder(order as object));

/** An item that speaks for its order has a star, one of a tinted order a "~". */
const list = (search: string) =>
  groupByOrder(listItems(orders, ({ productName }) => productName !== 'Stickers', search)).map(
    ({ order, item, isFirstOfOrder, isTinted }) =>
      `${order.orderNo} ${item.productName}${isFirstOfOrder ? '*' : ''}${isTinted ? '~' : ''}`,
  );

test.each([
  ['', ['QV-1 Cards*', 'QV-1 Envelopes', 'QV-2 Envelopes*~']],
  [' LOTUS ', ['QV-1 Cards*', 'QV-1 Envelopes']],
  ['qv-2', ['QV-2 Envelopes*']],
  // The first one that is found speaks for its order.
  ['envel', ['QV-1 Envelopes*', 'QV-2 Envelopes*~']],
  ['stick', []],
])('the search %j finds %j', (search, found) => {
  expect(list(search)).toEqual(found);
});
