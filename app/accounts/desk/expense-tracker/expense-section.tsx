/*
 * Frames one kind of expense with a heading, its totals and whatever content the caller puts
 * inside.
 */
import type { ReactNode } from 'react';
import { formatMoney } from '#app/foundation/text/money.ts';
import type { ExpenseTotals } from './records.ts';

type ExpenseSectionProps = { title: string; note?: string; totals: ExpenseTotals; children: ReactNode };

/** One kind of expense, with what it comes to. */
export function ExpenseSection({ title, note, totals, children }: ExpenseSectionProps) {
  // All three are shown as they were given. The balance is not worked out here from accrued and
  // paid, so the caller must pass figures that agree.
  const { accrued, paid, balance } = totals;
  return (
    <section className="flex flex-col gap-2">
      <header className="flex flex-wrap items-baseline justify-between gap-x-4 gap-y-1">
        <h2 className="font-semibold text-base">
          {title}
          {note && <span className="font-normal text-slate-500 text-sm">{` ${note}`}</span>}
        </h2>
        <p className="text-slate-600 tabular-nums">
          {`Accrued ${formatMoney(accrued)} · Paid ${formatMoney(paid)} · Balance ${formatMoney(balance)}`}
        </p>
      </header>
      {children}
    </section>
  );
}
