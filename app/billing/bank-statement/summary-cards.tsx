import { CircleAlert, type LucideIcon, TrendingDown, TrendingUp, Wallet } from 'lucide-react';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { moneyText } from './line-texts.ts';
import type { Summary } from './records.ts';

/** What the account holds, what came in and went out, and what is still to be explained. */
export function SummaryCards({ summary: { last, credits, debits, needsReview, total } }: { summary: Summary }) {
  return (
    <dl className="grid grid-cols-4 gap-3 phone:grid-cols-2 phone:gap-2">
      <Card
        label="Current Balance"
        Glyph={Wallet}
        figure={last ? moneyText(last.balance) : '—'}
        note={last && formatDate(last.txnDate, 'day month year')}
      />
      <Card
        label="Total Credits"
        Glyph={TrendingUp}
        look="text-green-700"
        figure={moneyText(credits.amount)}
        note={`${formatNumber(credits.count)} transactions`}
      />
      <Card
        label="Total Debits"
        Glyph={TrendingDown}
        look="text-red-700"
        figure={moneyText(debits.amount)}
        note={`${formatNumber(debits.count)} transactions`}
      />
      <Card
        label="Needs Review"
        Glyph={CircleAlert}
        look="text-yellow-700"
        figure={formatNumber(needsReview)}
        note={`${formatNumber(total)} total entries`}
      />
    </dl>
  );
}

type CardProps = { label: string; Glyph: LucideIcon; look?: string; figure: string; note: string | null };

function Card({ label, Glyph, look, figure, note }: CardProps) {
  return (
    <div className="min-w-0 rounded-xl border border-slate-200 bg-white px-4 py-3 phone:px-3">
      <dt className="flex items-center gap-1.5 text-slate-600">
        <Glyph className={classNames('size-4 shrink-0', look)} aria-hidden />
        {label}
      </dt>
      <dd className={classNames('break-words font-semibold text-lg tabular-nums phone:text-base', look)}>{figure}</dd>
      {note && <dd className="text-slate-500 text-xs">{note}</dd>}
    </div>
  );
}
