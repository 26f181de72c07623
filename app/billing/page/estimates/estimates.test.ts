/*
 * Checks the plain functions behind the estimate form, without drawing anything: amounts, the
 * check before saving, the way from a stored estimate into the form and back, and the filter of
 * the products.
 */
import { expect, test } from 'vitest';
import { readProducts } from '#app/business/products/products.ts';
import type { Product } from '#app/business/products/records.ts';
import { estimateBody, findProblem, formOf, formTotal, itemAmount, newEstimate } from './estimate-form.ts';
import { offeredProducts, offeredText } from './offered-products.ts';

/**
 * Starts from the line of a new estimate, so it has all the fields of a real one. The product is
 * filled in by default; a case without one passes ''.
 */
const line = (quantity: string, unitPrice: string, productId = 'p') => {
  const [item] = newEstimate().items;
  if (!item) throw new Error('A new estimate has no line.');
  return { ...item, quantity, unitPrice, productId };
};

test('amounts have whole paise', () => {
  // 3 × 0.333 is 0.999, or 99.9 paise, which rounds to 100.
  expect(itemAmount(line('3', '0.333'))).toBe(1);
  expect(itemAmount(line('1,000', '1.5'))).toBe(1500);
  expect(itemAmount(line('', '5'))).toBe(0);
  // In floating point 0.1 + 0.2 is 0.30000000000000004, so the sum is rounded once more after its
  // lines.
  expect(formTotal([line('1', '0.1'), line('1', '0.2')])).toBe(0.3);
});

// The last value is the position of the first faulty line, counted from 1, or undefined if all
// pass.
test.each([
  ['a free item', [line('1.5', '0')], undefined],
  ['no rate', [line('1', '')], 1],
  ['less than one piece', [line('1', '2'), line('0.5', '2')], 2],
  ['no product', [line('1', '2', ''), line('', '')], 1],
])('checks the lines: %s', (_, items, position) => {
  const problem = findProblem({ ...newEstimate(), name: 'ZAIKA', items });
  // With an undefined position the `&&` gives undefined, just as `problem?.message` does for null.
  expect(problem?.message).toBe(position && `Item ${position}: select a product and enter quantity and rate`);
});

test('a stored estimate is sent back as it was, and empty days as the service takes them', () => {
  const form = formOf({
    id: 'e',
    estimateNumber: 'EST-1',
    status: 'OPEN',
    estimateDate: '2026-12-22T00:00:00.000Z',
    customerName: 'ZAIKA',
    customerPhone: '+91 98765 43210',
    items: [{ productId: 'p', quantity: 1.5, unitPrice: 0.333, lineTotal: 0.5, notes: null }],
  });
  const body = estimateBody(form);
  expect(body).toMatchObject({
    estimateDate: '2026-12-22',
    validUntil: null,
    customer: { customerId: null, phone: '9876543210' },
    items: [{ productId: 'p', quantity: 1.5, unitPrice: 0.333, notes: '' }],
  });
  // A cleared date is left out altogether, while an empty `validUntil` is sent as null.
  expect(estimateBody({ ...form, estimateDate: '' })).not.toHaveProperty('estimateDate');
});

test('a filter looks through code and name, and never hides the chosen product', () => {
  const products = readProducts([
    { id: '1', sku: 'VC-300', name: 'Visiting Card', sizeInches: '3.5x2', gsm: 300 } as Product,
    { id: '2', sku: 'KIT', name: 'Sample Kit' } as Product,
  ]);
  const offered = (productSearch: string, productId = '') =>
    offeredProducts(products, { productSearch, productId }).map(({ id }) => id);
  // The trimmed text runs across the end of the code and the start of the name: "vc-300 visiting
  // card".
  expect(offered(' 300 visit ')).toEqual(['1']);
  // Only the second product matches; the first stays because it is chosen, and the order remains
  // that of the catalogue.
  expect(offered('kit', '1')).toEqual(['1', '2']);
  expect(products.map(offeredText)).toEqual(['[VC-300] Visiting Card | 3.5x2 | 300 GSM', '[KIT] Sample Kit']);
});
