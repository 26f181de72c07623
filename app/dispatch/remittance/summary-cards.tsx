/*
 * Draws one card for each match status with its number of rows, taken from the summary that the
 * page has loaded.
 */
import { formatNumber } from '#app/foundation/text/money.ts';
import { BADGE_TONES } from '#app/foundation/ui/badge.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { countOf, REMITTANCE_MATCH_STATUSES, type RemittanceMatchStatus, type RemittanceSummary } from './records.ts';

/**
 * Gives the cards their order, that of the record's keys. Object.entries types the keys as plain
 * strings, hence the cast where they are counted.
 */
const STATUSES = Object.entries(REMITTANCE_MATCH_STATUSES);

/** How many rows have come how far; a dash until that is known. */
export function SummaryCards({ summary }: { summary: RemittanceSummary | undefined }) {
  return (
    <dl className="grid grid-cols-4 gap-3 phone:gap-2">
      {STATUSES.map(([status, { label, tone }]) => (
        <div
          key={status}
          className={classNames('flex min-w-0 flex-col rounded-xl px-4 py-3 phone:px-2 phone:py-2', BADGE_TONES[tone])}
        >
          <dt className="phone:text-xs">{label}</dt>
          <dd className="font-semibold text-xl tabular-nums phone:text-base">
            {summary ? formatNumber(countOf(summary, status as RemittanceMatchStatus)) : '—'}
          </dd>
        </div>
      ))}
    </dl>
  );
}
