/*
 * Checks that an order's id loses its quotes and outer whitespace, whichever it arrives with.
 */
import { expect, test } from 'vitest';
import { readOrderId } from './new-order.ts';

test.each(['"abc"', 'abc', '"abc"\n', ' abc '])('the answer %j is the id abc', (answer) => {
  expect(readOrderId(answer)).toBe('abc');
});
