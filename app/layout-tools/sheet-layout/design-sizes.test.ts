/*
 * Pins down which values count as a print size, what is kept of stored data, and how a size is
 * written.
 */
import { expect, test } from 'vitest';
import { formatDesignSize, isValidDesignSize, readDesignSizes, sizeKey } from './design-sizes.ts';

// The limit of 25 itself passes and 0 doesn't; NaN fails because every comparison with it is
// false.
test.each([
  [{ wIn: 25, hIn: 25 }, true],
  [{ wIn: 25.001, hIn: 2 }, false],
  [{ wIn: 3.5, hIn: 0 }, false],
  [{ wIn: -1, hIn: 2 }, false],
  [{ wIn: '3', hIn: 2 }, false],
  [{ wIn: Number.NaN, hIn: 2 }, false],
  [null, false],
])('%j is a design size: %s', (size, isValid) => {
  expect(isValidDesignSize(size)).toBe(isValid);
});

test('what the device has stored is read, whatever it is', () => {
  const card = { id: 'a', wIn: 3.5, hIn: 2 };
  expect(readDesignSizes([card, { id: 'b', wIn: 0, hIn: 2 }, { wIn: 3, hIn: 2 }, null])).toEqual([card]);
  expect(readDesignSizes({ length: 1 })).toEqual([]);
});

test('a size is written short', () => {
  expect(sizeKey({ wIn: 3.5, hIn: 2 })).toBe('3.5x2');
  // 7.33333 is cut to three decimals, and 2.000 becomes a plain 2.
  expect(formatDesignSize({ wIn: 7.33333, hIn: 2 })).toBe('7.333×2"');
});
