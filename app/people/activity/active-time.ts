import type { ActivitySession } from './records.ts';

/** "59s", "59m 59s", "25h 1m": hours aren't folded into days. */
export function formatActiveDuration(seconds: number): string {
  const [hours, minutes, rest] = [Math.floor(seconds / 3600), Math.floor((seconds % 3600) / 60), seconds % 60];
  if (hours > 0) return `${hours}h ${minutes}m`;
  return minutes > 0 ? `${minutes}m ${rest}s` : `${rest}s`;
}

export function pageOf({ page }: ActivitySession): string {
  return page || '/';
}

/** The time on each page, the longest first. */
export function timePerPage(sessions: readonly ActivitySession[]): [page: string, seconds: number][] {
  const sums = new Map<string, number>();
  for (const session of sessions) {
    const page = pageOf(session);
    sums.set(page, (sums.get(page) ?? 0) + session.activeSeconds);
  }
  return [...sums].sort(([, one], [, other]) => other - one);
}
