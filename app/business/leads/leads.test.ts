/*
 * Pins the fallback order of a lead's shown name, the line under it, and when a follow-up counts
 * as overdue.
 */
import { expect, test } from 'vitest';
import { isOverdue, leadBusinessLine, leadDisplayName } from './leads.ts';

test.each([
  [' Asha Rao ', 'Rao Boards', '98', 'Asha Rao', 'Rao Boards'],
  ['  ', 'Rao Boards', '98', 'Rao Boards', ''],
  ['', ' ', '98', '📞 98', ''],
  ['', '', '', 'Unknown', ''],
])('a lead called %j of %j with the phone %j is shown as %j', (name, businessName, phone, shown, secondLine) => {
  expect(leadDisplayName({ name, businessName, phone })).toBe(shown);
  expect(leadBusinessLine({ name, businessName })).toBe(secondLine);
});

test('a follow-up is overdue from its minute on', () => {
  const inMinutes = (minutes: number) => ({ scheduledAt: new Date(Date.now() + minutes * 60_000).toISOString() });
  // An empty `scheduledAt` parses to NaN, and no comparison with NaN holds, so such a follow-up is
  // not overdue.
  expect([inMinutes(-1), inMinutes(1), null, { scheduledAt: '' }].map(isOverdue)).toEqual([true, false, false, false]);
});
