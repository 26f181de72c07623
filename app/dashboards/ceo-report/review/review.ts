import type { CeoReport, CeoReportItem, ReviewStatus } from '#app/dashboards/ceo-report/records.ts';

/** The marks of the items that were seen, by their ids. */
export type SeenMarks = Readonly<Record<string, 'updated'>>;

const WINDOW_MS = 7_200_000;

/** Everything that a review goes through, in its order. */
export function reviewItems({ accounts, production, dispatch }: CeoReport): CeoReportItem[] {
  return [...accounts, ...production, ...dispatch];
}

/** Stock is looked at by choice. */
export function mandatoryItems(items: readonly CeoReportItem[]): CeoReportItem[] {
  return items.filter(({ department }) => department !== 'STOCK');
}

export function countSeen(items: readonly CeoReportItem[], marks: SeenMarks): { seen: number; total: number } {
  const counted = mandatoryItems(items);
  return { seen: counted.filter(({ id }) => marks[id] === 'updated').length, total: counted.length };
}

export function isDue(status: ReviewStatus | null | undefined): boolean {
  return status?.status === 'REVIEW_REQUIRED' || status?.status === 'REVIEW_PENDING';
}

export function isSubmitted(status: ReviewStatus | null | undefined): boolean {
  return status?.status === 'OK' && Boolean(status.completedAt);
}

export type Countdown = {
  expired: boolean;
  /** "01:59:07" */
  label: string;
  /** What is left of the window, in percent. */
  pct: number;
  color: string;
};

/** How the time of a review stands. Without a deadline it never runs out. */
export function countDown(deadlineAt: string | null | undefined, now: number): Countdown {
  const deadline = Date.parse(deadlineAt ?? '');
  if (Number.isNaN(deadline)) return { expired: false, label: '00:00:00', pct: 100, color: GREEN };
  const remaining = Math.max(0, deadline - now);
  const pct = (remaining / WINDOW_MS) * 100;
  const parts = [remaining / 3_600_000, (remaining % 3_600_000) / 60_000, (remaining % 60_000) / 1000];
  return {
    expired: remaining === 0,
    label: parts.map((part) => String(Math.floor(part)).padStart(2, '0')).join(':'),
    pct,
    color: pct > 50 ? GREEN : pct > 20 ? '#f59e0b' : '#ef4444',
  };
}

const GREEN = '#10b981';
