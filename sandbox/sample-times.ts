import { addDays, addMonths, indiaToday } from '#app/foundation/text/dates.ts';

const HOUR_MS = 3_600_000;

/**
 * When a sample happened: at this hour in India (9.5 is half past nine), so many days ago. Samples are never placed by
 * counting back from now, since it would then hang on the clock which of them are of today.
 *
 * Nothing happened in the future: hours of today that are still to come become the beginning of the present one, in
 * their order.
 */
export function instant(daysAgo: number, hour: number): string {
  return isoTime(Math.min(timeOf(-daysAgo, hour), presentHour() + orderWithinHour(hour)));
}

/** When a sample is to happen, so many days from now. Hours of today that are over become the end of the present one. */
export function planned(days: number, hour: number): string {
  return isoTime(Math.max(timeOf(days, hour), presentHour() + HOUR_MS - orderWithinHour(24 - hour)));
}

/** The latest month that is over, "2026-12": the samples' attendance, salaries and commissions are of it. */
export function lastMonth(): string {
  return addMonths(indiaToday(), -1).slice(0, 7);
}

function timeOf(days: number, hour: number): number {
  return midnight(days) + hour * HOUR_MS;
}

function midnight(days: number): number {
  return Date.parse(`${addDays(indiaToday(), days)}T00:00:00+05:30`);
}

/** Its beginning by India's clock, which is half an hour off the world's. */
function presentHour(): number {
  const now = Date.now();
  return now - ((now - midnight(0)) % HOUR_MS);
}

/** Some milliseconds, which nobody sees. */
function orderWithinHour(hour: number): number {
  return hour * 10;
}

function isoTime(milliseconds: number): string {
  return new Date(milliseconds).toISOString();
}
