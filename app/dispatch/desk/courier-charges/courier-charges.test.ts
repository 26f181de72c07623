/*
 * Checks what is sent of a typed amount, and how a net is written.
 */
import { expect, test } from 'vitest';
import { netText, readTakenAmount } from './courier-charges.ts';

// "90.00" over a stored 90 sends nothing, as numbers are compared and not texts. A 0 over null is
// sent, because nothing stored differs from nothing taken.
test.each<[typed: string, stored: number | null, sent: ReturnType<typeof readTakenAmount>]>([
  ['', 90, 'nothing'],
  ['90.00', 90, 'nothing'],
  ['0', null, 0],
  ['1,250.5', 90, 1250.5],
  ['-5', null, 'invalid'],
  ['-', null, 'invalid'],
])('of "%s" in place of %j, %j is sent', (typed, stored, sent) => {
  expect(readTakenAmount(typed, stored)).toBe(sent);
});

test.each([
  [0, '+₹0'],
  [1250.5, '+₹1,250.5'],
  [-35, '₹-35'],
  [null, '—'],
])('a net of %j reads %s', (net, text) => {
  expect(netText(net)).toBe(text);
});
