/*
 * Checks how a festival's days are written in the list and what is sent for a new one. Both groups
 * start from one complete sample and override just the fields that a case is about.
 */
import { describe, expect, it } from 'vitest';
import type { Festival } from '#app/marketing/events/records.ts';
import { EMPTY_FESTIVAL, festivalBody, festivalDays } from './festivals.ts';

describe('festivalDays', () => {
  // Has neither month, day nor oneTimeDate, so each case must bring its own.
  const festival: Festival = { id: '1', name: 'Diwali', isRecurring: true, isActive: true };

  // Month 13 has no abbreviation, so its number is printed instead. Month 0 counts as not given,
  // and without a one-time date a dash is left. Text that is no date is cut to its first ten
  // characters.
  it.each([
    ['every year', { month: 10, day: 20 }, '20 Oct (every year)'],
    ['in an unknown month', { month: 13, day: 1 }, '1 13 (every year)'],
    ['once, with a time', { isRecurring: false, oneTimeDate: '2026-09-05T00:00:00.000Z' }, '5 Sep 2026 (once)'],
    ['on what is no date', { isRecurring: false, oneTimeDate: 'the day of the fair' }, 'the day of (once)'],
    ['on no day', { month: 0, day: 3 }, '—'],
  ])('%s', (_, days, expected) => {
    expect(festivalDays({ ...festival, ...days })).toBe(expected);
  });
});

describe('festivalBody', () => {
  // Both templates are still '' here, which stands for none.
  const typed = { ...EMPTY_FESTIVAL, name: 'Diwali', date: '2026-10-20' };

  it('drops the year of a festival that comes back, and templates that were not chosen', () => {
    expect(festivalBody(typed)).toEqual({ name: 'Diwali', isRecurring: true, month: 10, day: 20 });
  });

  it('keeps the whole date of one that comes once', () => {
    expect(festivalBody({ ...typed, isRecurring: false, templateId: 't1' })).toEqual({
      name: 'Diwali',
      isRecurring: false,
      oneTimeDate: '2026-10-20',
      templateId: 't1',
    });
  });
});
