/*
 * Checks how readEntry reads typed text, one case a line: blanks and grouping commas are dropped,
 * 0 is a real margin, an emptied box clears the rate, and a bad text is refused in the words of
 * its kind.
 */
import { expect, test } from 'vitest';
import { type EntryKind, readEntry } from './cell-entry.ts';

test.each<[EntryKind, string, ReturnType<typeof readEntry>]>([
  ['margin', ' 25 ', { entry: { rate: null, marginPct: 25 } }],
  ['margin', '0', { entry: { rate: null, marginPct: 0 } }],
  ['margin', ' ', { entry: { rate: null } }],
  ['rate', '1,250.50', { entry: { rate: 1250.5 } }],
  ['rate', '', { entry: { rate: null } }],
  ['margin', '-1', { refusal: 'Enter a valid, non-negative margin %.' }],
  ['rate', '12 each', { refusal: 'Enter a valid, non-negative rate.' }],
  ['rate', 'Infinity', { refusal: 'Enter a valid, non-negative rate.' }],
])('%s "%s"', (kind, text, expected) => {
  expect(readEntry(kind, text)).toEqual(expected);
});
