/*
 * Checks the query of a day range when it is empty, open at its end, and closed.
 */
import { expect, test } from 'vitest';
import { dayRangeQuery } from './day-range.ts';

test('days are asked for whole, as India has them', () => {
  const from = '2026-04-01';
  expect(String(dayRangeQuery({ from: '', to: '' }))).toBe('');
  expect(String(dayRangeQuery({ from, to: '' }))).toBe('from=2026-04-01T00%3A00%3A00%2B05%3A30');
  // `get` returns the decoded text, unlike `String` above. The range runs backwards here, and each
  // day is still written on its own.
  expect(dayRangeQuery({ from, to: '2026-03-31' }).get('to')).toBe('2026-03-31T23:59:59.999+05:30');
});
