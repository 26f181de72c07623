/*
 * Holds one stored record against different sent ones, to settle which rewritings by the service
 * still count as the same value. Undefined values and lists pass because they aren't compared at
 * all.
 */
import { expect, test } from 'vitest';
import { holdsSent } from './holds-sent.ts';

test.each([
  ['a day that came back as an instant', { validTo: '2027-01-31' }, true],
  ['an amount that came back as text', { points: 50 }, true],
  ['an amount that came back with its paise', { price: 1250.5 }, true],
  ['a number that was typed as people write it', { price: '1,250.50', points: '50.00' }, true],
  ['an empty text that came back as none', { notes: '' }, true],
  ['what was left out', { name: undefined }, true],
  ['a list, which the service may keep otherwise', { productIds: ['7'] }, true],
  ['another name', { name: 'Diwali', points: 50 }, false],
  ['a code that is no number', { code: '7' }, false],
  ['a mark that was taken back', { isActive: false }, false],
])('a record is known by what was sent: %s', (_, sent, isHeld) => {
  // The price and "1,250.50" both come down to 1250.5, but "007" keeps its leading zeros and so
  // differs from "7".
  const stored = {
    id: '1',
    name: 'Holi',
    validTo: '2027-01-31T00:00:00.000Z',
    points: '50',
    price: '1250.50',
    code: '007',
    notes: null,
    isActive: true,
  };
  expect(holdsSent(stored, sent)).toBe(isHeld);
});
