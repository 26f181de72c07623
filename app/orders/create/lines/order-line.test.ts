/*
 * Runs a line through edits of quantity, rate and amount and checks how the three settle. The
 * functions return new lines, so one result feeds the next step.
 */
import { expect, test } from 'vitest';
import { blankLine, lineAmount, orderTotal, withAmount, withQuantity, withRate } from './order-line.ts';

// A quantity of 0 makes the line amount-first once 500 is typed. That outlasts the quantity of 1,
// where the rate is 500, so 1000 still divides the amount: 500 / 1000 = 0.5.
test('quantity, rate and amount follow the one that was typed last', () => {
  const typed = withAmount(withQuantity(blankLine(1), 1000), 500);
  expect(typed).toMatchObject({ unitPrice: 0.5, lineTotal: 500 });
  const more = withQuantity(typed, 2000);
  expect(more).toMatchObject({ unitPrice: 0.5, lineTotal: 1000 });
  expect(withRate(more, 0.25)).toMatchObject({ quantity: 2000, lineTotal: 500 });
  const amountFirst = withAmount(withQuantity(more, 0), 500);
  expect(amountFirst).toMatchObject({ unitPrice: 0, lineTotal: 500 });
  expect(withQuantity(withQuantity(amountFirst, 1), 1000)).toMatchObject({ unitPrice: 0.5, lineTotal: 500 });
  // Nobody has typed the 1 of a blank line.
  expect(withQuantity(withAmount(blankLine(1), 500), 250)).toMatchObject({ unitPrice: 2, lineTotal: 500 });
});

// With a `lineTotal` of 0 the amount is 3 × 0.1, which floating point misses slightly; hence
// `toBeCloseTo` here, while `orderTotal` rounds.
test('a line without an amount of its own counts as quantity times rate, and the total has whole paise', () => {
  const line = { ...blankLine(1), quantity: 3, unitPrice: 0.1 };
  expect(lineAmount(line)).toBeCloseTo(0.3);
  expect(orderTotal([line, { ...line, lineTotal: 0.6 }])).toBe(0.9);
});
