/*
 * Pins the date helpers to fixed instants and calendar days, mostly as India sees them, at
 * UTC+5:30. Clock, formatter and time zone are replaced where a result must not depend on the
 * machine.
 */
import { afterEach, expect, test, vi } from 'vitest';
import {
  addDays,
  addMonths,
  type DateForm,
  daysBetween,
  formatDate,
  indiaDay,
  indiaToday,
  weekdayOf,
} from './dates.ts';

// Without this the frozen clock and the replaced formatter would reach into the tests that follow.
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('a day begins at midnight in India, however the browser writes dates', () => {
  // Every formatter now writes the same wrong date, so a day taken from its formatted text would
  // fail below.
  vi.spyOn(Intl.DateTimeFormat.prototype as { format: unknown }, 'format', 'get').mockReturnValue(() => '01/02/2027');
  expect(indiaDay('2026-03-07T18:29:59Z')).toBe('2026-03-07');
  expect(indiaDay('2026-03-07T18:30:00Z')).toBe('2026-03-08');
  expect(indiaDay('2026-03-07')).toBe('2026-03-07');
  expect(indiaDay('soon')).toBe('');
  expect(indiaDay(null)).toBe('');

  // 20:00 UTC is 01:30 the next morning in India, which is already the new year.
  vi.useFakeTimers({ now: new Date('2025-12-31T20:00:00Z') });
  expect(indiaToday()).toBe('2026-01-01');
});

test.each<[DateForm, string]>([
  ['date', '7/3/2026'],
  ['date time', '7/3/2026, 06:05 pm'],
  ['day month', '07 Mar'],
  ['day month time', '07 Mar, 06:05 pm'],
  ['short day month year', '7 Mar 2026'],
  ['day month year', '07 Mar 2026'],
  ['day month year time', '07 Mar 2026, 06:05 pm'],
  ['month year', 'March 2026'],
  ['time', '06:05 pm'],
])('as %s: %s', (form, expected) => {
  // Some versions of the platform write the space before "pm" as a narrow one.
  expect(formatDate('2026-03-07T12:35:00Z', form).replace(/\s/g, ' ')).toBe(expected);
});

test("the day can be that of the device's own clock", () => {
  vi.stubEnv('TZ', 'America/New_York');
  // 02:00 UTC is 21:00 of the day before in New York, but 07:30 of the 7th in India.
  expect(formatDate('2026-03-07T02:00:00Z', 'date', 'device')).toBe('6/3/2026');
  vi.unstubAllEnvs();
});

test('counts days and months over their ends', () => {
  expect(addDays('2028-02-28', 2)).toBe('2028-03-01');
  expect(addDays('2026-01-01', -1)).toBe('2025-12-31');
  expect(addMonths('2026-01-31', 1)).toBe('2026-02-28');
  // Thirteen months back is February 2025, which has no 31st, so the day drops to its last, the
  // 28th.
  expect(addMonths('2026-03-31', -13)).toBe('2025-02-28');
  expect(daysBetween('2026-02-27', '2026-03-02')).toBe(3);
  expect(weekdayOf('2026-03-08')).toBe(0);
});
