import { Flame } from 'lucide-react';
import { isOverdue, type Lead } from '#app/business/leads/leads.ts';
import { type DateForm, formatDate } from '#app/foundation/text/dates.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { scoreBand } from './score.ts';

/** The service's score: a dot in the colour of its band, and the number. */
export function ScoreDot({ score }: { score: number }) {
  return (
    <span title={`Score ${score} of 100`} className="inline-flex shrink-0 items-center gap-1 text-xs tabular-nums">
      <span className={classNames('size-2.5 rounded-full', scoreBand(score).fill)} />
      {score}
    </span>
  );
}

/** Before the name of a hot lead. */
export function HotMark() {
  return (
    <Flame role="img" aria-label="Hot lead" className="mr-1 inline size-4 shrink-0 fill-orange-200 text-orange-600">
      <title>Hot lead</title>
    </Flame>
  );
}

type FollowUpDateProps = Pick<Lead, 'nextFollowUp'> & {
  /** What stands before the date, by whether it has passed. */
  words: { due: string; overdue: string };
};

/** When a lead is to be called next. */
export function FollowUpDate({ nextFollowUp, words }: FollowUpDateProps) {
  if (!nextFollowUp) return null;
  const isLate = isOverdue(nextFollowUp);
  return (
    <span className={classNames(isLate && 'font-bold text-red-700')}>
      {isLate ? words.overdue : words.due}
      {localDate(nextFollowUp.scheduledAt)}
    </span>
  );
}

/** Leads are worked with where the agent is, so their times are the device's. */
export function localDate(instant: string, form: DateForm = 'date'): string {
  return formatDate(instant, form, 'device') || '—';
}
