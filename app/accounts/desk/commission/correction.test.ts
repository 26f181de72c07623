/*
 * Pins down the arithmetic of a correction: which typed texts make a commission in rupees, and
 * what a text reads after a switch of mode.
 */
import { expect, test } from 'vitest';
import { type CorrectionMode, convertText, correctedCommission } from './correction.ts';

// Percent ends at 100, which is still taken, but rupees have no upper limit: 250 stands on a line
// of ₹100. Zero is a commission; an empty text is none.
test.each<[string, CorrectionMode, number, number | null]>([
  ['250', 'amount', 100, 250],
  ['12.5', 'percent', 1234, 154.25],
  ['100', 'percent', 1234, 1234],
  ['100.01', 'percent', 1234, null],
  ['0', 'amount', 1234, 0],
  ['', 'amount', 1234, null],
  ['-5', 'amount', 1234, null],
  // 100.5 hundredths, and a little less to a computer.
  ['1.005', 'percent', 100, 1.01],
])('"%s" in the mode "%s" on a line of ₹%d is a commission of %d', (text, mode, amount, commission) => {
  expect(correctedCommission(text, { amount, commissionAmt: 0, commissionPct: 0 }, mode)).toBe(commission);
});

// 154.25 / 1234 is 12.5 percent. A line of ₹0 gives "0" instead of a division by zero.
test.each<[string, number, CorrectionMode, string]>([
  ['154.25', 1234, 'percent', '12.5'],
  ['12.5', 1234, 'amount', '154.25'],
  ['154.25', 0, 'percent', '0'],
  ['.', 1234, 'percent', '.'],
])('"%s" on a line of ₹%d, switched to "%s", reads "%s"', (text, amount, mode, converted) => {
  expect(convertText(text, { amount, commissionAmt: 0, commissionPct: 0 }, mode)).toBe(converted);
});
