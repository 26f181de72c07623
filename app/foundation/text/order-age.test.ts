/*
 * Holds the clock at one instant and checks that an order's wording and its badge colour change at
 * the right ages.
 */
import { afterEach, expect, test, vi } from 'vitest';
import type { Instant } from './dates.ts';
import { orderAgeText, orderAgeTone } from './order-age.ts';

// Without this the faked clock would outlast the row that set it.
afterEach(() => vi.useRealTimers());

// Instants come in pairs one second apart around a full day: 18:30:01 on 9 March is 23:59:59 ago
// and still "Today", 18:30:00 is 24 hours ago and "1 day".
test.each<[Instant, string, string, string]>([
  ['2026-03-09T18:30:01Z', 'Today', 'Today', 'green'],
  ['2026-03-09T18:30:00Z', '1 day', '1d', 'green'],
  ['2026-03-06T18:30:01Z', '3 days', '3d', 'green'],
  ['2026-03-06T18:30:00Z', '4 days', '4d', 'yellow'],
  ['2026-03-02T18:30:01Z', '7 days', '7d', 'yellow'],
  ['2026-03-02T18:30:00Z', '8 days', '8d', 'red'],
  // A bare day ends at midnight in India, which is this very moment.
  ['2026-03-10', '1 day', '1d', 'green'],
  ['2026-03-11', 'Today', 'Today', 'green'],
  ['2026-03-12T00:00:00Z', 'Today', 'Today', 'green'],
  [null, '—', '—', 'grey'],
  ['soon', '—', '—', 'grey'],
])('ordered at %s: "%s", "%s", %s', (orderedAt, long, short, tone) => {
  vi.useFakeTimers({ now: new Date('2026-03-10T18:30:00Z') });
  expect([orderAgeText(orderedAt), orderAgeText(orderedAt, 'short'), orderAgeTone(orderedAt)]).toEqual([
    long,
    short,
    tone,
  ]);
});
