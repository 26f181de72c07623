/*
 * Shows how many units were made since the last paid reading, the latest reading and the amount
 * the operator owes. All figures come ready in the summary and are only formatted here. The
 * colours and the payment button depend on whether units are outstanding, and pressing the button
 * just calls onPay.
 */
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import type { ReadingsSummary } from './records.ts';

type SummaryCardProps = {
  summary: ReadingsSummary;
  /** The next one is on its way. */
  isOld: boolean;
  onPay: () => void;
};

/** What the operator owes now. */
export function SummaryCard({ summary, isOld, onPay }: SummaryCardProps) {
  const { unitsProduced, amountDue, latestReading: latest, lastPaidReading: lastPaid } = summary;
  // Judged by units, not by money. With 0 units the card is green and has no button, whatever
  // amountDue says; a single unit turns it amber.
  const isDue = unitsProduced > 0;
  // The button needs a latest reading that is unpaid as well as units due. The "Fully settled"
  // badge looks only at whether the latest reading is paid, so badge and button never show
  // together.
  return (
    <section
      aria-label="Amount due"
      className={classNames(
        'flex flex-wrap items-center justify-between gap-4 rounded-xl border p-4',
        isDue ? 'border-amber-300 bg-amber-50 text-amber-950' : 'border-emerald-300 bg-emerald-50 text-emerald-950',
      )}
    >
      <div className="min-w-0">
        <p>
          {lastPaid
            ? `Since ${formatDate(lastPaid.readingDate, 'day month year')} (reading ${formatNumber(lastPaid.readingValue)})`
            : 'Since the very first reading'}
        </p>
        <p className="text-lg">
          <strong className="font-semibold text-2xl tabular-nums">{formatNumber(unitsProduced)} units </strong>
          produced
        </p>
        {latest && (
          <p className="flex flex-wrap items-center gap-x-2 gap-y-1">
            <span>
              Latest reading: <b className="font-semibold">{formatNumber(latest.readingValue)}</b> on{' '}
              {formatDate(latest.readingDate, 'day month year')}
            </span>
            {latest.isPaid && <Badge tone="emerald">Fully settled ✓</Badge>}
          </p>
        )}
      </div>
      <div className="flex flex-col gap-2 text-right phone:text-left">
        <div>
          <p>Amount due from operator</p>
          <p className="font-semibold text-2xl tabular-nums">{formatMoney(amountDue, 'up-to-two')}</p>
        </div>
        {latest && !latest.isPaid && isDue && (
          <Button tone="primary" busy={isOld} onClick={onPay}>
            Mark as Paid
          </Button>
        )}
      </div>
    </section>
  );
}
