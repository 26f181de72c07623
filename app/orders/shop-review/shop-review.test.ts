/*
 * Pins down how a shop line gets its first choice of product, what changes when somebody picks
 * another, and how payments and totals are worded. Lines are built from one `product`, and
 * `chosen` holds the details a choice must take over from it. The line tests feed a choice into
 * `canRemember`, since a choice and the right to remember it must agree.
 */
import { expect, test } from 'vitest';
import { approveBody, canRemember, firstChoice, GENERIC_CHOICE, pickProduct } from './line-choice.ts';
import type { ShopLine } from './records.ts';
import { hasWrongTotal, paymentLabel } from './shop-texts.ts';

/**
 * `paperType` is empty on purpose: `chosen.paper` must then be '' as well, not missing.
 */
const product = {
  id: 'p-1',
  sku: 'VC',
  specs: { sizeInches: '3.5x2', gsm: '300', paperType: '', sides: 'DOUBLE_SIDE' },
};
const other = { ...product, id: 'p-2' };
const chosen = { productId: 'p-1', size: '3.5x2', gsm: '300', paper: '', sides: 'DOUBLE_SIDE' };

/**
 * Null gives a line without a suggestion. The cast lets the other fields of a `ShopLine` be left
 * out, so a function under test that reads a further one finds undefined.
 */
function line(matchedBy: string | null, shopifyProductId = 'shop-1'): ShopLine {
  return { shopifyProductId, suggestedProduct: matchedBy === null ? null : { ...product, matchedBy } } as ShopLine;
}

test.each([
  ['matched by its code', line('sku'), { ...chosen, remember: true }, true],
  ['linked before', line('link'), { ...chosen, remember: false }, false],
  ['without an id in the shop', line('sku', ''), { ...chosen, remember: false }, false],
  ['not matched', line(null), GENERIC_CHOICE, false],
])('a line %s', (_, shopLine, expected, asksToRemember) => {
  expect(firstChoice(shopLine)).toEqual(expected);
  expect(canRemember(shopLine, expected)).toBe(asksToRemember);
});

test('another product brings its own details, and the generic one none', () => {
  const linked = line('link');
  const changed = pickProduct(linked, other);
  expect(changed).toEqual({ ...chosen, productId: 'p-2', remember: true });
  expect(canRemember(linked, changed)).toBe(true);
  expect(pickProduct(linked, undefined)).toEqual(GENERIC_CHOICE);
  // Without a shop id there is nothing to link the product to, so even a choice made by hand isn't
  // remembered.
  expect(pickProduct(line(null, ''), other).remember).toBe(false);
});

test('the approval names an old customer, or asks for a new one', () => {
  const decisions = { lines: [GENERIC_CHOICE], salesAgentId: '', note: '' };
  // Empty texts go out as null, not as ''.
  const rest = { lines: [GENERIC_CHOICE], salesAgentId: null, note: null };
  expect(approveBody({ ...decisions, customerId: 'new' })).toEqual({ customer: { mode: 'new' }, ...rest });
  expect(approveBody({ ...decisions, customerId: 'c-1' }).customer).toEqual({ mode: 'existing', customerId: 'c-1' });
});

test.each([
  ['RAZORPAY', 'paid', 'Razorpay paid'],
  ['RAZORPAY', '', 'Razorpay (unknown)'],
  ['COD', 'paid', 'COD'],
  ['MANUAL', 'paid', 'Manual (paid)'],
  ['MANUAL', 'pending', 'Manual (unpaid)'],
  ['', 'pending', 'Other (pending)'],
])('a payment by "%s" that is "%s" reads "%s"', (gateway, status, label) => {
  expect(paymentLabel(gateway, status)).toBe(label);
});

test('a total may be a paisa off', () => {
  // The limit itself still passes: 0.01 isn't more than 0.01, while -0.5 counts by its size, 0.5.
  expect([0.01, 0.02, -0.5].map((totalsMismatch) => hasWrongTotal({ totalsMismatch }))).toEqual([false, true, true]);
});
