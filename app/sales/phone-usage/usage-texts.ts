/*
 * Turns usage numbers and times into the short texts of the phone usage page.
 */
import { formatDate } from '#app/foundation/text/dates.ts';
import type { UsageStaff } from './records.ts';

/** In whole minutes: "45m", "1h 05m"; "<1m" for less, and "—" for none. */
export function formatUsageDuration(seconds: number): string {
  if (seconds < 60) return seconds > 0 ? '<1m' : '—';
  // Rounded before hours are split off, so 3599 s gives 60 minutes and "1h 00m", never "60m".
  const minutes = Math.round(seconds / 60);
  if (minutes < 60) return `${minutes}m`;
  return `${Math.floor(minutes / 60)}h ${String(minutes % 60).padStart(2, '0')}m`;
}

export function formatSeenAt(time: string | null | undefined): string {
  return formatDate(time, 'short day month time', 'device') || 'never';
}

export function topAppsText({ apps, monitored }: Pick<UsageStaff, 'apps' | 'monitored'>): string {
  if (apps.length === 0) return monitored ? 'No usage this day' : 'Not monitored';
  // Takes the first three as they come; nothing is sorted here, so apps must arrive with the
  // longest first.
  return apps
    .slice(0, 3)
    .map(({ label, seconds }) => `${label} ${formatUsageDuration(seconds)}`)
    .join(' · ');
}
