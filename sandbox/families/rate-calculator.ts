/*
 * Keeps two rate records, the master rates and the clubbing rates, and derives the calendar
 * choices from the first. A save replaces the whole record rather than merging fields, and answers
 * with the record that later reads return.
 */
import { paperLabel } from '#app/catalog/rate-calculator/formulas.ts';
import type { CalendarOptions, MasterRates } from '#app/catalog/rate-calculator/records.ts';
import {
  CALENDAR_SIZES,
  RATE_KEEPERS,
  replaceRecord,
  sampleClubbingRates,
  sampleMasterRates,
} from '#sandbox/rate-calculator.ts';
import { type Family, Refusal } from '#sandbox/sandbox.ts';

export const rateCalculator: Family = (on, store) => {
  const rates = store.use(sampleMasterRates);
  const clubbing = store.use(sampleClubbingRates);

  on('GET', '/rate-calculator/rates', () => rates);
  on(
    'POST',
    '/rate-calculator/rates',
    ({ body }) => {
      // `recordIn` runs first, so a refused body leaves the rates as they were.
      replaceRecord(rates, recordIn(body));
      return rates;
    },
    RATE_KEEPERS,
  );
  // Worked out anew on each request, so papers saved a moment ago are already offered.
  on('GET', '/rate-calculator/calendar/options', () => calendarOptionsOf(rates));

  on('GET', '/rate-calculator/clubbing-rates', () => clubbing, RATE_KEEPERS);
  on(
    'POST',
    '/rate-calculator/clubbing-rates',
    ({ body }) => {
      replaceRecord(clubbing, recordIn(body));
      return clubbing;
    },
    RATE_KEEPERS,
  );
};

/** Calendars print on Maplitho and art paper only. */
export function calendarOptionsOf({ paper = {} }: MasterRates): CalendarOptions {
  // A size's papers are found by key prefix: for parent "12x18", the key "12x18-map80" is offered
  // as "map80", the extra 1 in the slice dropping the hyphen. Rates without `paper` give sizes
  // with empty paper lists.
  return {
    sizes: CALENDAR_SIZES.map(({ parent, ...size }) => ({
      ...size,
      papers: Object.keys(paper)
        .filter((key) => key.startsWith(`${parent}-map`) || key.startsWith(`${parent}-art`))
        .map((key) => key.slice(parent.length + 1))
        .map((key) => ({ value: key, label: paperLabel(key) })),
    })),
    pages: [
      { value: '6', label: '6 pages' },
      { value: '7', label: '7 pages (with cover)' },
      { value: '12', label: '12 pages' },
    ],
    tinning: [
      { value: 'top', label: 'Top' },
      { value: 'topBottom', label: 'Top + Bottom' },
    ],
  };
}

// biome-ignore lint/suspicious/noExplicitAny: a record travels whole, with keys that only its makers know.
function recordIn(body: any) {
  // Null and arrays need their own checks because `typeof` calls both "object".
  if (body === null || typeof body !== 'object' || Array.isArray(body))
    throw new Refusal(400, 'Send the whole record.');
  return body;
}
