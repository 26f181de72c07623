/*
 * Checks that a code holds on its first and last day too, and that a missing date sets no limit.
 * The dates move with today.
 */
import { expect, test } from 'vitest';
import { addDays, indiaToday } from '#app/foundation/text/dates.ts';
import { isOffered } from './offer-codes.ts';

const today = indiaToday();

test.each([
  [null, null, true],
  [today, today, true],
  [addDays(today, 1), null, false],
  [null, addDays(today, -1), false],
])('a code that holds from %s to %s is offered today: %s', (validFrom, validTo, expected) => {
  expect(isOffered({ id: 'c', code: 'TEN', isActive: true, validFrom, validTo })).toBe(expected);
});
