/*
 * Pins the yearly discount and its rounding with prices put into a copy of the first plan.
 */
import { expect, test } from 'vitest';
import { PLANS, pricePerMonth } from './plans.ts';

test('a year costs ten months, in whole rupees', () => {
  const [plan] = PLANS;
  const perMonth = (priceMonthlyInr: number | null) => plan && pricePerMonth({ ...plan, priceMonthlyInr }, 'annual');
  // The 3 tests a half: 30 / 12 is 2.5, which rounds up to 3.
  expect([1200, 1999, 4999, 3, null].map(perMonth)).toEqual([1000, 1666, 4166, 3, null]);
});
