/*
 * Pins down the wording and order that the page's helpers produce: rounded durations, the sorting
 * of app versions, and the reasons given for a phone without usage. The helpers are called
 * directly, with no page and no service.
 */
import { expect, test } from 'vitest';
import { installedText, versionLines } from './app-versions.ts';
import { readReport } from './records.ts';
import { formatUsageDuration, topAppsText } from './usage-texts.ts';

test.each([
  [0, '—'],
  [30, '<1m'],
  [59, '<1m'],
  [89, '1m'],
  [90, '2m'],
  [3569, '59m'],
  [3570, '1h 00m'],
  [3660, '1h 01m'],
  [7170, '2h 00m'],
])('%s seconds are %s', (seconds, text) => {
  expect(formatUsageDuration(seconds)).toBe(text);
});

test('who needs an update stands first, who has the newest app last', () => {
  // Leaving out versionCode means no app was ever reported, while null means an app too old to
  // tell its version.
  const phone = (name: string, versionCode?: number | null) => ({
    id: name,
    name,
    app: versionCode === undefined ? null : { versionCode, versionName: '4.1', lastSeenAt: '' },
  });
  // Zoya is put before Anil, and Newest first, so that the expected order can't come from the
  // input order.
  const staff = [phone('Newest', 7), phone('Zoya', null), phone('Silent'), phone('Behind', 6), phone('Anil', null)];
  const lines = versionLines(staff, 7);
  expect(lines.map(({ name, status }) => `${name} ${status}`)).toEqual([
    'Anil OLD',
    'Zoya OLD',
    'Behind UPDATE',
    'Silent NONE',
    'Newest LATEST',
  ]);
  expect(lines.map(installedText)).toEqual([
    'Old app (released before 27 Nov 2026) · last opened never',
    'Old app (released before 27 Nov 2026) · last opened never',
    'App · released 4.1 · last opened never',
    "Hasn't opened the app since this list started",
    'App · released 4.1 · last opened never',
  ]);
});

test('a phone that sent nothing tells why', () => {
  // The second member has no monitored field at all, which must read as not monitored.
  const { staff } = readReport({ staff: [{ id: 'a', monitored: true }, { id: 'b' }] as never });
  expect(staff.map(topAppsText)).toEqual(['No usage this day', 'Not monitored']);
  // A report without staff reads as an empty one, whereas readVersions throws on the same gap.
  expect(readReport({})).toEqual({ staff: [] });
});
