/*
 * Tests the search through audited orders and the removal of a product that has got its slab. Both
 * run on two small orders that share a product.
 */
import { expect, test } from 'vitest';
import type { ItemWithoutSlab, OrderWithoutRate } from './records.ts';
import { searchOrders } from './search-orders.ts';
import { withoutProduct } from './without-product.ts';

const item = (productId: string, category: string | null): ItemWithoutSlab => ({
  productId,
  sku: `SKU-${productId}`,
  productName: `Product ${productId}`,
  category,
  gsm: 90,
  sizeInches: '3*2',
  sides: 'SINGLE_SIDE',
  quantity: 100,
  unitPrice: 2,
});

const order = (id: string, status: string, itemsWithNoRate: ItemWithoutSlab[]): OrderWithoutRate => ({
  id,
  orderNo: `QV-${id}`,
  status,
  customerName: 'Lotus Dental',
  orderDate: '2026-12-01T00:00:00Z',
  totalAmount: 100,
  itemsWithNoRate,
});

/**
 * The first order holds product a twice and a product without a category. Removal therefore has to
 * take out both copies, and a search for "null" must not hit the missing category.
 */
const orders = [
  order('1', 'PENDING_APPROVAL', [item('a', 'Stickers'), item('a', 'Stickers'), item('b', null)]),
  order('2', 'DELIVERED', [item('a', 'Stickers')]),
];
const ids = (found: OrderWithoutRate[]) => found.map(({ id }) => id);

// Covers status, category and SKU, whatever the case and the outer spaces. A blank search finds
// every order.
test.each([
  ['  PENDING approval ', ['1']],
  ['pending_app', ['1']],
  ['stick', ['1', '2']],
  ['sku-b', ['1']],
  ['   ', ['1', '2']],
  ['null', []],
])('the search for "%s" finds %j', (search, expected) => {
  expect(ids(searchOrders(orders, search))).toEqual(expected);
});

test('a product that got its slab leaves every order, and an order without items leaves the list', () => {
  const afterFirst = withoutProduct(orders, 'itemsWithNoRate', 'a');
  // The second order held nothing but product a, so it is gone, while the first keeps b.
  expect(afterFirst).toEqual([{ ...orders[0], itemsWithNoRate: [item('b', null)] }]);
  // Goes on from the first result: without b the last order is empty too.
  expect(withoutProduct(afterFirst, 'itemsWithNoRate', 'b')).toEqual([]);
});
