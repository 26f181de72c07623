/*
 * Checks how active seconds are written at the turns to minutes and hours, and how sessions are
 * summed by page.
 */
import { expect, test } from 'vitest';
import { formatActiveDuration, timePerPage } from './active-time.ts';
import type { ActivitySession } from './records.ts';

test.each([
  [0, '0s'],
  [59, '59s'],
  [60, '1m 0s'],
  [3599, '59m 59s'],
  [3600, '1h 0m'],
  [3661, '1h 1m'],
  [90_060, '25h 1m'],
])('%i seconds read %s', (seconds, text) => {
  expect(formatActiveDuration(seconds)).toBe(text);
});

test('the time of a page is summed over its sessions, and an empty page is "/"', () => {
  const session = (page: string, activeSeconds: number) => ({ page, activeSeconds }) as ActivitySession;
  const sessions = [session('/crm', 60), session('', 30), session('/orders', 90), session('/', 60)];
  // The empty page's 30 and the 60 of "/" make 90, level with "/orders"; sorting keeps ties in the
  // order they were first met.
  expect(timePerPage(sessions)).toEqual([
    ['/', 90],
    ['/orders', 90],
    ['/crm', 60],
  ]);
});
