/*
 * Checks how typed keys become a day or month, which ISO date a text gives, and how far a step
 * moves it. The tables of typing run through `type`, which feeds keys one by one to `typeIntoDate`
 * and hands each result back as the next starting point, as a text box would.
 */
import { expect, test } from 'vitest';
import {
  type DateKind,
  isWholeDate,
  partOfDate,
  readDate,
  type TypedInto,
  tidyDate,
  typeIntoDate,
} from './typed-date.ts';

/** Types keys into "07/03/2024", whose caret or selection is marked: "[07]/03/2024", "07|/03/2024". */
function type(start: string, keys: string, kind: DateKind = 'day'): string {
  let from = start.search(/[[|]/);
  // One less, since the "[" before it goes too: in "[07]/03/2024" the "]" stands at 3 and the
  // selection ends at 2.
  let to = start.includes(']') ? start.indexOf(']') - 1 : from;
  let text = start.replace(/[[\]|]/g, '');
  let last: TypedInto | null = null;
  for (const key of keys) {
    const entry: TypedInto | null = typeIntoDate(key, { text, start: from, end: to }, last, kind);
    // A refused key changes nothing, not even `last`, so the row of typed keys goes on past it.
    if (!entry) continue;
    last = entry;
    text = entry.text;
    from = entry.caret;
    to = from;
  }
  // With the caret marked, a right text with a misplaced caret fails too.
  return `${text.slice(0, from)}|${text.slice(from)}`;
}

// With "[07]/03/2024" and "15012027", the keys "15" fill the day. The "0" no longer fits its two
// digits, so the row "150" starts a new date, "15/0", and the old month and year are gone.
test.each([
  ['|', '05062026', '05/06/2026|'],
  ['|', '5/6/2026', '05/06/2026|'],
  ['|', '5.6--26', '05/06/26|'],
  ['[07/03/2024]', 'x/11', '11|'],
  ['07/03/2024|', '5', '5|'],
  // A chosen part is typed over, and the others stay.
  ['[07]/03/2024', '1', '1|/03/2024'],
  ['[07]/03/2024', '15', '15|/03/2024'],
  ['07/03/[2024]', '2027', '07/03/2027|'],
  ['|/03/2024', '15', '15|/03/2024'],
  ['07/03/20|24', '25', '07/03/2025|'],
  ['[0]7/03/2024', '2', '2|7/03/2024'],
  ['|7/03/2024', '1', '1|7/03/2024'],
  // Unless a whole date follows.
  ['[07]/03/2024', '15012027', '15/01/2027|'],
  ['07/[03]/2024', '15/1/2027', '15/01/2027|'],
  ['07/03/[2024]', '20012027', '20/01/2027|'],
  ['07/03/[2024]', '5.6.26', '05/06/26|'],
  // Also where something was deleted before.
  ['07/03/202|', '15/01/2027', '15/01/2027|'],
  ['07/03|', '15012027', '15/01/2027|'],
  ['07/0|/2024', '15/1/2027', '15/01/2027|'],
  ['[07/03/2024]', '2027-01-15', '15/01/2027|'],
])('in %s typing %s gives %s', (start, keys, result) => {
  expect(type(start, keys)).toBe(result);
});

// Two-digit years below 50 fall in the 2000s, the others in the 1900s. 31 February fails because
// the parsed date doesn't give the same day back.
test.each([
  ['05/06/2026', '2026-06-05'],
  ['5/6/26', '2026-06-05'],
  ['05/06/85', '1985-06-05'],
  ['31/02/2026', null],
  ['05/06/0026', null],
  ['05/06/202', null],
  ['05/06/20', null],
])('%s means %s', (text, day) => {
  expect(readDate(text, 'day')).toBe(day);
});

test('a pasted day has any usual form', () => {
  // A form that is tidied differently would add a second member to the set.
  const pasted = ['2026-06-05', ' 5.6.2026 ', '05062026', '5-6-2026'].map((text) => tidyDate(text, 'day'));
  expect(new Set(pasted)).toEqual(new Set(['05/06/2026']));
});

test('a step changes the part in which the caret stands', () => {
  expect(partOfDate(0, 'day').add('2024-01-31', 1)).toBe('2024-02-01');
  // February has no 31st, so the step stops at its last day, the 29th in a leap year.
  expect(partOfDate(4, 'day').add('2024-01-31', 1)).toBe('2024-02-29');
  // Caret 10 is behind the last digit and still counts as in the year.
  expect(partOfDate(10, 'day').add('2024-02-29', -1)).toBe('2023-02-28');
});

// In "01/[2027]" the keys "4202" fill the year; the "8" is a fifth digit, so the row "42028" is
// read anew as "04/2028".
test.each([
  ['|', '012027', '01/2027|', '2027-01'],
  ['|', '3/2027', '03/2027|', '2027-03'],
  ['|', '1/27', '01/27|', '2027-01'],
  ['[01/2027]', '122026', '12/2026|', '2026-12'],
  ['01/2027|', '5', '05|', null],
  ['[01]/2027', '4', '04|/2027', '2027-04'],
  ['01/[2027]', '2028', '01/2028|', '2028-01'],
  ['[01]/2027', '122028', '12/2028|', '2028-12'],
  ['01/[2027]', '42028', '04/2028|', '2028-04'],
  ['|', '132027', '13/2027|', null],
  ['|', '01/1999', '01/1999|', null],
])('in the month %s typing %s gives %s', (start, keys, result, month) => {
  // The texts after no key, one key and so on, up to the one before the last.
  const passed = Array.from(keys, (_, count) => type(start, keys.slice(0, count), 'month').replace('|', ''));
  expect(type(start, keys, 'month')).toBe(result);
  expect(readDate(result.replace('|', ''), 'month')).toBe(month);
  // No 0002 and 0020 on the way to a year.
  const reported = passed.filter((text) => isWholeDate(text, 'month') && readDate(text, 'month'));
  // "01/27" reads as a month but isn't whole, so it doesn't count as reported.
  expect(reported.filter((text) => !/\/20\d\d$/.test(text))).toEqual([]);
});
