/*
 * Turns one account summary into four cards. `SummaryCards` picks and formats the values, and
 * `Card` lays out one of them and decides what stands in for a missing figure. Label and icon
 * don't depend on the summary, so the cards keep their places while it loads.
 */
import { CircleAlert, type LucideIcon, TrendingDown, TrendingUp, Wallet } from 'lucide-react';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { moneyText } from './line-texts.ts';
import type { Summary } from './records.ts';

/** What the account holds, what came in and went out, and what is still to be explained. A dash until that is known. */
export function SummaryCards({ summary }: { summary: Summary | undefined }) {
  // `summary?.last` can be missing from a summary that has loaded; the balance then shows a dash
  // while the other cards show figures. Counts are formatted before they are handed on, so a count
  // of 0 appears as a figure and not as a dash.
  return (
    <dl className="grid grid-cols-4 gap-3 phone:grid-cols-1 phone:gap-0 phone:rounded-xl phone:border phone:border-slate-200 phone:bg-white phone:px-3 phone:py-1.5">
      <Card
        label="Current Balance"
        Glyph={Wallet}
        figure={summary?.last && moneyText(summary.last.balance)}
        note={summary?.last && formatDate(summary.last.txnDate, 'day month year')}
      />
      <Card
        label="Total Credits"
        Glyph={TrendingUp}
        look="text-green-700"
        figure={summary && moneyText(summary.credits.amount)}
        note={summary && `${formatNumber(summary.credits.count)} transactions`}
      />
      <Card
        label="Total Debits"
        Glyph={TrendingDown}
        look="text-red-700"
        figure={summary && moneyText(summary.debits.amount)}
        note={summary && `${formatNumber(summary.debits.count)} transactions`}
      />
      <Card
        label="Needs Review"
        Glyph={CircleAlert}
        look="text-yellow-700"
        figure={summary && formatNumber(summary.needsReview)}
        note={summary && `${formatNumber(summary.total)} total entries`}
      />
    </dl>
  );
}

/**
 * `look` colours the icon and the figure alike. `figure` and `note` may be null or undefined, so
 * callers can pass on the result of a `&&` or `?.` chain as it is.
 */
type CardProps = {
  label: string;
  Glyph: LucideIcon;
  look?: string;
  figure: string | null | undefined;
  note: string | null | undefined;
};

/** On phones a line, so that the entries begin on the first screen. */
function Card({ label, Glyph, look, figure, note }: CardProps) {
  // The figure comes before the note in the markup; on phones `order-last` and `ml-auto` move it
  // to the right end of the line. `min-h-4` keeps room for a note that is still missing, so the
  // card doesn't grow when it arrives. The dash replaces only null and undefined, not an empty
  // string.
  return (
    <div className="min-w-0 rounded-xl border border-slate-200 bg-white px-4 py-3 phone:flex phone:flex-wrap phone:items-baseline phone:gap-x-2 phone:border-0 phone:p-0 phone:py-0.5">
      <dt className="flex items-center gap-1.5 text-slate-600">
        <Glyph className={classNames('size-4 shrink-0 phone:hidden', look)} aria-hidden />
        {label}
      </dt>
      <dd
        className={classNames(
          'break-words font-semibold text-lg tabular-nums phone:order-last phone:ml-auto phone:text-sm',
          look,
        )}
      >
        {figure ?? '—'}
      </dd>
      <dd className="min-h-4 text-slate-500 text-xs">{note}</dd>
    </div>
  );
}
