/*
 * Pins how report dates and amounts read, missing values included.
 */
import { expect, test } from 'vitest';
import type { RemittanceSession } from './records.ts';
import { amountText, remittanceDateText } from './texts.ts';

// One date alone, or the same date twice, reads as a single day.
test.each([
  [null, null, '—'],
  ['2026-12-05', null, '05 Dec 2026'],
  ['2026-12-05', '2026-12-05', '05 Dec 2026'],
  [null, '2026-12-09', '09 Dec 2026'],
  ['2026-12-05', '2026-12-09', '05 Dec 2026 – 09 Dec 2026'],
])('a report from %s to %s is dated %s', (remittanceDateFrom, remittanceDateTo, text) => {
  expect(remittanceDateText({ remittanceDateFrom, remittanceDateTo } as RemittanceSession)).toBe(text);
});

// Zero is an amount and gets no dash; a third decimal is kept.
test.each([
  [null, '—'],
  [0, '₹0.00'],
  [125000.5, '₹1,25,000.50'],
  ['12.345', '₹12.345'],
])('the amount %s reads %s', (amount, text) => {
  expect(amountText(amount)).toBe(text);
});
