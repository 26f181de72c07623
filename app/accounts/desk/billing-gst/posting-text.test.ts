/*
 * Checks the text of a posting with both sides, with one side at 0, and with no amounts.
 */
import { expect, test } from 'vitest';
import { postingText } from './posting-text.ts';

test.each([
  [{ debitAmount: 500, creditAmount: 20 }, 'Dr ₹500.00 · Cr ₹20.00'],
  [{ debitAmount: 0, creditAmount: 20 }, 'Cr ₹20.00'],
  [{}, '—'],
])('%j reads "%s"', (amounts, text) => {
  expect(postingText({ id: '1', entryDate: '2026-03-07', accountName: 'Bank', ...amounts })).toBe(text);
});
