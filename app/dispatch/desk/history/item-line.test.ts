/*
 * Checks that a shipped item's line holds just the details that it has.
 */
import { expect, test } from 'vitest';
import { shipmentItemLine } from './item-line.ts';

// A gsm of 0 is left out, and a sides code without a short form, such as FOLDED, stays as it is.
test.each([
  [
    { size: '3.5 x 2', gsm: 300, paper: 'Art Matt', sides: 'DOUBLE_SIDE', printingType: 'Offset' },
    'Card (3.5 x 2", 300GSM, Art Matt, 2S, Offset) x500',
  ],
  [{ gsm: 0, sides: 'FOLDED' }, 'Card (FOLDED) x500'],
  [{}, 'Card x500'],
])('%j', (details, line) => {
  expect(shipmentItemLine({ productName: 'Card', quantity: 500, ...details })).toBe(line);
});
