/*
 * Checks the limits of a redemption at their edges.
 */
import { expect, test } from 'vitest';
import { maxRedemption, redemptionOf } from './redemption.ts';

// In the third row half of 999 is 499.5, rounded down so the cap is never passed.
test.each([
  [300, 1000, 50, 300],
  [800, 1000, 50, 500],
  [800, 999, 50, 499],
  [800, 0, 50, 0],
])('%i points on ₹%i with a cap of %i%% may pay %i', (points, total, cap, max) => {
  expect(maxRedemption(points, total, cap)).toBe(max);
});

// All rows have a maximum of 300.
test.each([
  ['1000', 300],
  ['12.5', 12.5],
  ['', 0],
  ['.', 0],
])('of "%s" typed points %d count', (typed, counted) => {
  expect(redemptionOf(typed, 300)).toBe(counted);
});
