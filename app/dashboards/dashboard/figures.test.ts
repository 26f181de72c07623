/*
 * Pins down how the dashboard writes amounts and times, offers months, ranks agents and sizes
 * bars, and how readSummary treats incomplete answers. Most cases sit at the edges where a unit or
 * a rule changes.
 */
import { describe, expect, it } from 'vitest';
import {
  barHeight,
  dashboardMonthOptions,
  formatCallDuration,
  formatHoursShort,
  formatMoneyShort,
  rankAgents,
  sourceLabel,
} from './figures.ts';
import { readSummary } from './records.ts';

describe('the short forms', () => {
  // The unit is chosen before rounding: 999.5 is still below 1000 and rounds to ₹1000, and 99,999
  // stays in K as 100.0K.
  it.each([
    [undefined, '₹0'],
    [999.4, '₹999'],
    [999.5, '₹1000'],
    [1000, '₹1.0K'],
    [99_999, '₹100.0K'],
    [100_000, '₹1.0L'],
    [-2500, '-₹2.5K'],
    [-0.4, '-₹0'],
  ])('write %s as %s', (amount, text) => expect(formatMoneyShort(amount)).toBe(text));

  // Below 10 hours one decimal is kept, so 9.96 reads 10.0h while 10 reads 10h.
  it.each([
    [null, 'No data'],
    [0.25, '15m'],
    [9.96, '10.0h'],
    [10, '10h'],
    [23.6, '24h'],
    [24, '1.0d'],
  ])('write %s hours as %s', (hours, text) => expect(formatHoursShort(hours)).toBe(text));

  it.each([
    [125, '2m 5s'],
    [60, '1m 0s'],
    [59, '59s'],
  ])('write a call of %s seconds as %s', (seconds, text) => expect(formatCallDuration(seconds)).toBe(text));

  it('read a source in words', () => expect(sourceLabel('google_ADS_new')).toBe('Google ADS New'));
});

it('offers eleven earlier months, back into the last year', () => {
  // The last day of a month, late in the evening: counting back must start from the first day,
  // since a 31st would spill over in shorter months.
  const options = dashboardMonthOptions(new Date(2027, 0, 31, 23));
  expect(options.map(({ value }) => value).slice(0, 4)).toEqual(['', 'all', '2026-12', '2026-11']);
  expect(options).toHaveLength(13);
  expect(options.at(-1)).toEqual({ value: '2026-02', label: 'Feb 2026' });
});

it('ranks by sales, then by orders, and keeps the order of the rest', () => {
  const agent = (id: string, monthRevenue: number, monthOrders: number, totalRevenue = 0) => ({
    id,
    name: id,
    monthRevenue,
    monthOrders,
    totalRevenue,
    totalOrders: 1,
  });
  // The agents a and d tie on sales and orders of the month, so only their order in this list can
  // place a before d.
  const agents = [agent('a', 5, 1, 7), agent('b', 5, 2, 9), agent('c', 9, 1), agent('d', 5, 1)];
  const ids = (choice: string) => rankAgents(agents, choice).map(({ id }) => id);
  expect(ids('')).toEqual(['c', 'b', 'a', 'd']);
  expect(ids('all')).toEqual(['b', 'a', 'c', 'd']);
  // An earlier month has no rows until they are handed in, and this call hands in none.
  expect(ids('2026-12')).toEqual([]);
});

it('draws a bar that can be seen for every sale', () => {
  // A sale of 1 out of 1000 would round to 0 pixels and is raised to 8. Zero and negative values
  // get 2.
  expect([0, -5, 1, 500, 1000].map((value) => barHeight(value, 1000))).toEqual([2, 2, 8, 26, 52]);
});

it('takes a summary without its lists, and none without its figures', () => {
  expect(readSummary({ agents: [] })).toBeNull();
  const stats = { revenue: { thisMonth: 5 } } as never;
  expect(readSummary({ stats })).toMatchObject({ agents: [], salesByMonth: [], stats: { pending: {} } });
});

it('leaves out of a summary what no card can draw', () => {
  const groups = [null, { key: 'a', label: {}, status: 'active', count: 2 }];
  // Hours given as text have to be dropped by the reader: formatHoursShort would write them as
  // "NaNd".
  const productionKpis = { metrics: [{ key: 'b', avgHours: 'soon' }] };
  const odd = { stats: {}, superAdminTasks: { totalPending: [1], groups }, productionKpis } as never;
  const summary = readSummary(odd);
  expect(summary?.superAdminTasks).toEqual({ groups: [{ key: 'a', status: 'active', count: 2 }] });
  expect(formatHoursShort(summary?.productionKpis?.metrics?.[0]?.avgHours)).toBe('No data');
});
