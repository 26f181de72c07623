/*
 * Pins the rules behind the report: the countdown, the count of seen items, the order of the
 * production groups, the age chips, the addresses and the reading of a raw report. The cases call
 * the functions directly, without rendering or a service.
 */
import { describe, expect, it } from 'vitest';
import { actionAddress, ageChip, groupProduction } from './cards/arrange-items.ts';
import { type CeoReport, type CeoReportItem, readReport } from './records.ts';
import { countDown, countSeen } from './review/review.ts';

/**
 * `part` is spread last and so wins over the defaults. Cases lean on these: PRODUCTION counts for
 * the review, LOW ranks below HIGH.
 */
const item = (part: Partial<CeoReportItem>): CeoReportItem => ({
  id: 'a',
  department: 'PRODUCTION',
  priority: 'LOW',
  category: '',
  title: '',
  detail: '',
  ...part,
});

describe('the countdown', () => {
  // Passed in, so no result hangs on the real clock. With 1.9 seconds left the label reads
  // 00:00:01: parts of a second are cut off, not rounded.
  const now = Date.parse('2027-01-01T10:00:00Z');
  it.each([
    [null, '00:00:00', false, '#10b981'],
    ['2027-01-01T13:00:00Z', '03:00:00', false, '#10b981'],
    ['2027-01-01T11:00:00Z', '01:00:00', false, '#f59e0b'],
    ['2027-01-01T10:24:00Z', '00:24:00', false, '#ef4444'],
    ['2027-01-01T10:00:01.900Z', '00:00:01', false, '#ef4444'],
    ['2027-01-01T09:00:00Z', '00:00:00', true, '#ef4444'],
  ])('to %s reads %s', (deadline, label, expired, color) =>
    expect(countDown(deadline, now)).toMatchObject({ label, expired, color }),
  );
});

it('counts what must be seen, without the stock', () => {
  // `c` is marked too, to show that stock counts on neither side: 1 of 2, not 2 of 3.
  const items = [item({ id: 'a' }), item({ id: 'b' }), item({ id: 'c', department: 'STOCK' })];
  expect(countSeen(items, { a: 'updated', c: 'updated' })).toEqual({ seen: 1, total: 2 });
});

it('orders a group by its categories, then by urgency, and loses no item', () => {
  const groups = groupProduction([
    item({ id: 'late', category: 'Delayed Printing', priority: 'HIGH' }),
    item({ id: 'odd', category: 'Paper Stock' }),
    item({ id: 'calm', category: 'Inhouse Printing' }),
    item({ id: 'hot', category: 'Inhouse Printing', priority: 'HIGH' }),
  ]);
  // `late` is HIGH yet follows the LOW `calm`, as the category decides before the priority.
  expect(groups.map(({ group, items }) => [group.key, ...items.map(({ id }) => id)])).toEqual([
    ['Inhouse', 'hot', 'calm', 'late'],
    ['Other', 'odd'],
  ]);
});

it('tells the age in days, or else in hours', () => {
  // Zero days is a value, not a gap, so it wins over the five hours.
  expect(ageChip(item({ ageDays: 0, ageHours: 5 }))).toEqual({ text: '0d old', isOld: false });
  expect(ageChip(item({ ageDays: 4 }))).toEqual({ text: '4d old', isOld: true });
  expect(ageChip(item({ ageHours: 200 }))).toEqual({ text: '200h old', isOld: false });
  expect(ageChip(item({}))).toBeNull();
});

it('opens paths and web addresses only', () => {
  const go = (actionUrl: string) => actionAddress(item({ actionUrl }), 'https://erp.example/virtual-ceo');
  expect(go('/accounts?tab=a')).toBe('/accounts?tab=a');
  expect(go('https://erp.example/production')).toBe('/production');
  expect(go('https://other.example/')).toBe('https://other.example/');
  expect(go('javascript:alert(1)')).toBeNull();
});

it('counts an unknown priority as low', () => {
  // The cast lets in what the types forbid: an unknown priority and missing lists.
  const report = readReport({ accounts: [{ ...item({}), priority: 'SOON' }] } as unknown as CeoReport);
  expect(report?.accounts[0]?.priority).toBe('LOW');
  expect(report?.dispatch).toEqual([]);
});
