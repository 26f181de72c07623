/*
 * Checks how amounts are written: Indian grouping, the digits after the point for each choice of
 * decimals, and where the minus stands.
 */
import { expect, test } from 'vitest';
import { type Amount, formatMoney, formatMoneySignFirst, formatNumber, type MoneyDecimals } from './money.ts';

// With `none-or-two` the value decides, not its spelling: "1500.00" becomes the number 1500, an
// integer, and loses its decimals, while 1500.5 is filled up to two.
test.each<[Amount, MoneyDecimals, string]>([
  [1234567.5, 'two', '₹12,34,567.50'],
  [1234567.5, 'none', '₹12,34,568'],
  [1234.5, 'up-to-two', '₹1,234.5'],
  [1200, 'up-to-two', '₹1,200'],
  [1234.5678, 'up-to-three', '₹1,234.568'],
  [1234.5, 'two-or-three', '₹1,234.50'],
  ['1500.00', 'none-or-two', '₹1,500'],
  [1500.5, 'none-or-two', '₹1,500.50'],
  [-12.5, 'two', '-₹12.50'],
  ['980.4', 'two', '₹980.40'],
  [null, 'two', '₹0.00'],
  ['n/a', 'none', '₹0'],
  // An amount that rounds to nothing owes nothing.
  [-0.004, 'two', '₹0.00'],
])('%s with %s decimals is %s', (amount, decimals, expected) => {
  expect(formatMoney(amount, decimals)).toBe(expected);
});

test('the minus can stand after the sign', () => {
  expect(formatMoneySignFirst(-12.5)).toBe('₹-12.50');
  expect(formatMoneySignFirst(12.5)).toBe('₹12.50');
});

test('a plain number keeps its own decimals', () => {
  // Without a second argument up to three decimals are kept and none are filled in, so .25 stays
  // .25.
  expect(formatNumber(-125000.25)).toBe('-1,25,000.25');
  expect(formatNumber(2.345, 2)).toBe('2.35');
});
