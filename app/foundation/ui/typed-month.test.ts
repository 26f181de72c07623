/*
 * Types months key by key, so that no half-typed text may pass for a month, and pastes one whole.
 */
import { expect, test } from 'vitest';
import { readTypedMonth, tidyTypedMonth } from './typed-month.ts';

test.each([
  // Only the last key makes a month: no 0002 and 0020 on the way.
  ['012027', '01/2027', '2027-01'],
  ['32027', '3/2027', '2027-03'],
  ['3/2027', '3/2027', '2027-03'],
  ['3/27', '3/27', '2027-03'],
  ['132027', '13/2027', null],
  ['01/1999', '01/1999', null],
  ['01/202', '01/202', null],
  ['', '', ''],
])('the keys "%s" show "%s" and mean %s', (keys, shown, month) => {
  let text = '';
  // Each key joins the text as already tidied: "01" and "2" make "01/2".
  const reported = [...keys].map((key) => {
    text = tidyTypedMonth(text + key);
    return readTypedMonth(text, false);
  });
  expect(text).toBe(shown);
  // The last key is left out, for "01/2027" is a month even before it is done.
  expect(reported.slice(0, -1).filter((early) => early !== null)).toEqual([]);
  expect(readTypedMonth(text, true)).toBe(month);
});

test('a pasted month may begin with its year', () => {
  expect(readTypedMonth(tidyTypedMonth('2027-01'), false)).toBe('2027-01');
});
