/*
 * Checks how the tiers of a rate card are rounded, added, sorted and emptied.
 */
import { expect, test } from 'vitest';
import type { ClubbingVendorRates } from '#app/catalog/rate-calculator/records.ts';
import { tierFor, tiersOf, withTier } from './rate-card.ts';

test('a typed quantity becomes the nearest full thousand', () => {
  // 2500 / 1000 = 2.5 rounds up to 3, while 400 and 0 round to 0 and are lifted to 1000.
  expect([2499, 2500, 400, 0].map(tierFor)).toEqual(['2000', '3000', '1000', '1000']);
});

test('a new tier makes its size and side, and an emptied rate is not saved', () => {
  const empty: ClubbingVendorRates = { vendorName: 'Kestrel Offset Works', rates: {} };
  const card = withTier(withTier(empty, 'DL', 'double', '10000', 1.1), 'DL', 'double', '2000', 1.9);
  expect(card.rates).toEqual({ DL: { double: { 10000: 1.1, 2000: 1.9 } } });

  const emptied = withTier(card, 'DL', 'double', '2000', undefined);
  expect(tiersOf(emptied, 'DL', 'double')).toEqual([
    ['2000', undefined],
    ['10000', 1.1],
  ]);
  // The trip through JSON shows that the key is gone; toEqual alone would overlook an undefined
  // rate.
  expect(JSON.parse(JSON.stringify(emptied)).rates).toEqual({ DL: { double: { 10000: 1.1 } } });
});
