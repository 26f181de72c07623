/*
 * Checks which typed texts are rewritten before a search, and that a rewritten phone number then
 * finds records written otherwise.
 */
import { expect, test } from 'vitest';
import { someHolds } from './lists.ts';
import { searchText } from './search-text.ts';

test.each([
  ['+91 98111 00700', '9811100700'],
  [' 98111-00700 ', '9811100700'],
  ['\u202a+91 98111\u00a000700\u202c', '9811100700'],
  ['0281-2450123', '2812450123'],
  ['#QV-2090', 'QV-2090'],
  ['# 2090 ', '2090 '],
])('%j searches for %j', (typed, wanted) => {
  expect(searchText(typed)).toBe(wanted);
});

// "Plot 98 Sector 11100700" holds ten digits in all, so only its letters keep it from being read
// as a phone. "#1 Print Shop" keeps its sign because more than one word follows.
test.each([
  '98111 007',
  // An airway bill, a bill, an amount and a day.
  '14325678901234',
  '2026-27-0012',
  '98,11,100.70',
  '02-01-2027',
  'Plot 98 Sector 11100700',
  '#1 Print Shop',
  'Patel & Sons ',
])('%j stays as it is', (typed) => {
  expect(searchText(typed)).toBe(typed);
});

test('a whole number finds a phone however that is written', () => {
  expect(someHolds(['+91 98111-00700'], '9811100700')).toBe(true);
  expect(someHolds(['+91 98111-00701', null], '9811100700')).toBe(false);
});
