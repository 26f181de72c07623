/*
 * Pins down when a balance is marked and which body a typed amount is posted with.
 */
import { expect, test } from 'vitest';
import { differsFromBalance, postBody } from './receipt-amount.ts';

// The limit itself is allowed: 500 against 499 is 100 paise and unmarked, 498.99 makes 101.
test.each([
  // Balance, collected, typed, marked?
  [500, 499, undefined, false],
  [500, 498.99, undefined, true],
  [500.1, 499.1, undefined, false],
  ['500.00', '500.00', undefined, false],
  [500, 500, '', true],
  [500, 100, '1,500', true],
  [1500, 100, '1,500', false],
  [null, 500, undefined, false],
  [0, 500, undefined, true],
])('a balance of %s, with %s collected and "%s" typed', (balanceDue, collectableAmount, typed, isMarked) => {
  const matchedOrder = { orderNumber: 'QV-1', balanceDue };
  expect(differsFromBalance({ matchedOrder, collectableAmount }, typed)).toBe(isMarked);
});

test.each([
  [undefined, {}],
  ['', {}],
  ['499.50', { amount: 499.5 }],
  ['0', { amount: 0 }],
])('"%s" typed is posted as %j', (typed, body) => {
  // toEqual ignores undefined properties, so { amount: undefined } would pass for {} too.
  expect(postBody(typed)).toEqual(body);
});
