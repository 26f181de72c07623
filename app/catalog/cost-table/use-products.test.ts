/*
 * Checks that withSlabLists turns decimal texts in the slabs into numbers and keeps a null amount
 * null.
 */
import { expect, test } from 'vitest';
import { withSlabLists } from './use-products.ts';

test('amounts that come as decimal text are numbers, and what is missing stays missing', () => {
  const costSlabs = [{ id: '7', minQuantity: 1000, unitPrice: '0.4200', setupCost: null }];
  // JSON.parse returns any, so texts may stand where numbers are declared.
  const body = JSON.parse(JSON.stringify([{ id: '1', sku: 'ST', costSlabs, rateSlabs: [{ rateAmount: '1000.00' }] }]));
  expect(withSlabLists(body)).toMatchObject([
    { costSlabs: [{ id: '7', unitPrice: 0.42, setupCost: null }], rateSlabs: [{ rateAmount: 1000 }] },
  ]);
});
