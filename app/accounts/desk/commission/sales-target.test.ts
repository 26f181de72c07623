/*
 * Checks the wording of the bonus and of the reduced rate around the sales limits.
 */
import { expect, test } from 'vitest';
import { bonusNote, thresholdNotice } from './sales-target.ts';

// Each tier begins at its own limit, so 115,000 already counts, and half a rupee less still lacks
// ₹0.5.
test.each([
  [114_999.5, 'Need ₹0.5 more'],
  [115_000, '₹1k (min met)'],
  [200_000, '₹2k (₹2L met)'],
  [300_000, '₹3k+ tier'],
])('sales of ₹%d: %s', (saleTotal, note) => {
  expect(bonusNote(saleTotal)).toBe(note);
});

// Other categories, an empty one and sales exactly at the limit give no notice.
test('too few sales lower the rate of two categories', () => {
  const missing = 'Need ₹0.5 more for full rate';
  const notice = (agentCategory: string, saleTotal = 114_999.5) => thresholdNotice({ saleTotal, agentCategory });
  expect(notice('A')).toEqual({ reduced: 'Category A rate reduced to 7% (normal: 10%/15%)', missing });
  expect(notice('B')).toEqual({ reduced: 'Category B rate reduced to 5% (normal: 10%)', missing });
  expect([notice('C'), notice(''), notice('A', 115_000)]).toEqual([null, null, null]);
});
