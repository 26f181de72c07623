/*
 * Checks that typed sheet numbers lose characters a file name can't hold, and that blanks alone
 * fall back to the pattern's id.
 */
import { expect, test } from 'vitest';
import { printFileName } from './sheet-number.ts';

test.each([
  ['A/B: 1', 'Sheet-A-B-_1-600dpi.jpg'],
  ['  MED-12\t b ', 'Sheet-MED-12_b-600dpi.jpg'],
  ['<<"a"|?', 'Sheet--a--600dpi.jpg'],
  ['   ', 'Sheet-18x23_4L-600dpi.jpg'],
])('the print of sheet "%s" is called %s', (typed, name) => {
  expect(printFileName(typed, '18x23_4L')).toBe(name);
});
