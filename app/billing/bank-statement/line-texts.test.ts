/*
 * Checks how amounts print: a movement has its sign before the rupee sign, a balance after it.
 */
import { expect, test } from 'vitest';
import { moneyText, movementText } from './line-texts.ts';

test('a debit has a real minus sign, an overdrawn balance a hyphen after the rupee sign', () => {
  expect(movementText({ amount: '1500', isDebit: true })).toBe('\u2212₹1,500.00');
  expect(movementText({ amount: 10.125, isDebit: false })).toBe('+₹10.125');
  expect(moneyText('-500')).toBe('₹-500.00');
});
