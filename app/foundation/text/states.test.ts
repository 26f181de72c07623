/*
 * Checks how states are found from GST codes and how differently written names are matched to the
 * ones that forms offer.
 */
import { expect, test } from 'vitest';
import { INDIAN_STATES, sameState, stateFromGstin, stateName } from './states.ts';

test.each([
  ['27aaaaa0000a1z5', 'Maharashtra'],
  ['36', 'Telangana'],
  ['25', 'Dadra and Nagar Haveli and Daman and Diu'],
  ['28', 'Andhra Pradesh'],
  ['2', null],
  ['', null],
  ['99ABC', null],
])('the GST number %s belongs to %s', (gstin, state) => {
  expect(stateFromGstin(gstin)).toBe(state);
});

// The 38 codes give 36 states, since 25 and 26 share one and so do 28 and 37; the set drops the
// repeats. A code without a state would add null and fail the comparison.
test('every state has a GST code', () => {
  const codes = Array.from({ length: 38 }, (_, index) => String(index + 1).padStart(2, '0'));
  expect([...new Set(codes.map(stateFromGstin))].sort()).toEqual([...INDIAN_STATES].sort());
});

test('names are compared without letter case and spaces', () => {
  expect(sameState('TAMILNADU ', 'Tamil Nadu')).toBe(true);
  expect(sameState('Goa', 'Gujarat')).toBe(false);
  expect(sameState('', '')).toBe(false);
});

test.each([
  ['JAMMU & KASHMIR', 'Jammu and Kashmir'],
  ['Pondicherry', 'Puducherry'],
  ['Daman & Diu', 'Dadra and Nagar Haveli and Daman and Diu'],
  [' Kathmandu ', 'Kathmandu'],
  ['', ''],
])('%s is offered as %s', (written, offered) => {
  expect(stateName(written)).toBe(offered);
});
