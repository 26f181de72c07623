/*
 * Types each row one key at a time, then checks both the text that is shown and the ISO day that
 * it means.
 */
import { expect, test } from 'vitest';
import { readTypedDay, showTypedDay, typeIntoDay } from './typed-day.ts';

test.each([
  ['05062026', '05/06/2026', '2026-06-05'],
  ['5/6/2026', '05/06/2026', '2026-06-05'],
  ['05/06/26', '05/06/26yy', '2026-06-05'],
  ['31022026', '31/02/2026', null],
  ['0506', '05/06/yyyy', null],
  // After a whole day the next digit begins another.
  ['050620261', '1d/mm/yyyy', null],
])('typing %s shows %s and means %s', (keys, shown, day) => {
  // A key that gives null leaves the typed text as it was.
  const digits = [...keys].reduce((typed, key) => typeIntoDay(typed, key) ?? typed, '');
  expect(showTypedDay(digits)).toBe(shown);
  expect(readTypedDay(digits)).toBe(day);
});
