/*
 * Pins down both sides of each limit in stockLevel, and which rows livePapers keeps.
 */
import { expect, test } from 'vitest';
import { livePapers, stockLevel } from './stock-level.ts';

test.each([
  [-20, 'out'],
  [0, 'out'],
  [1, 'low'],
  [499, 'low'],
  [500, 'available'],
])('%i sheets are %s', (sheets, level) => {
  expect(stockLevel(sheets)).toBe(level);
});

test('a paper that only has a debt is listed; one without anything is not', () => {
  // Bought and used stay at zero, so the balance alone decides whether the row is kept.
  const row = (balanceSheets: number) => ({
    gsm: '70',
    quality: 'BOND',
    boughtSheets: 0,
    usedSheets: 0,
    balanceSheets,
    balanceReams: '',
  });
  expect(livePapers([row(0), row(-20)])).toEqual([row(-20)]);
});
