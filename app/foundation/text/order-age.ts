import { daysBetween, type Instant, indiaToday } from './dates.ts';

/**
 * How long an order has waited, for a badge:
 *
 *     <Badge tone={orderAgeTone(order.date)}>{orderAgeText(order.date)}</Badge>
 *
 * reads "Today", "1 day", "8 days", where room is short `orderAgeText(order.date, 'short')` "Today", "1d", "8d", and for
 * a missing date "—" in grey.
 */
export function orderAgeText(orderedAt: Instant, form: 'long' | 'short' = 'long'): string {
  const days = fullDaysSince(orderedAt);
  if (days === null) return '—';
  if (days === 0) return 'Today';
  if (form === 'short') return `${days}d`;
  return days === 1 ? '1 day' : `${days} days`;
}

export function orderAgeTone(orderedAt: Instant): 'green' | 'yellow' | 'red' | 'grey' {
  const days = fullDaysSince(orderedAt);
  if (days === null) return 'grey';
  if (days <= 3) return 'green';
  return days <= 7 ? 'yellow' : 'red';
}

/**
 * Full spans of 24 hours since an instant; since a bare day, the midnights in India. Null for what is missing or no
 * date, and 0 for the future: a device's clock may be behind the service's.
 */
export function fullDaysSince(instant: Instant): number | null {
  const isDay = typeof instant === 'string' && /^\d{4}-\d\d-\d\d$/.test(instant);
  const days = isDay
    ? daysBetween(instant, indiaToday())
    : Math.floor((Date.now() - new Date(instant || Number.NaN).getTime()) / 86_400_000);
  return Number.isNaN(days) ? null : Math.max(0, days);
}
