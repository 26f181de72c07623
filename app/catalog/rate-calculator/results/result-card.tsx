/*
 * Draws the panels in which calculation answers are shown. `ResultCard` is the frame, with a
 * heading, optional actions beside it and a body. Inside it, `Figures` opens a description list
 * that `FigureRow` fills, and `BreakdownRows` turns cost lines into such rows, so it needs a list
 * around it too. `AmountBar` stands outside the list and sets off a single amount. Nothing here
 * keeps state.
 */
import type { ReactNode } from 'react';
import { formatRupees } from '#app/catalog/rate-calculator/formulas.ts';
import type { QuoteResult } from '#app/catalog/rate-calculator/records.ts';
import type { Amount } from '#app/foundation/text/money.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';

type ResultCardProps = { title: ReactNode; actions?: ReactNode; children: ReactNode };

/** One panel of the results column. */
export function ResultCard({ title, actions, children }: ResultCardProps) {
  return (
    <section className="flex flex-col gap-3 rounded-xl border border-slate-200 bg-white p-4">
      <div className="flex items-start justify-between gap-3">
        <h2 className="min-w-0 font-semibold text-base text-slate-900">{title}</h2>
        {actions}
      </div>
      {children}
    </section>
  );
}

/**
 * The rows give a `dt` and a `dd` within a `div`, which HTML allows only inside a `dl`.
 */
export function Figures({ children }: { children: ReactNode }) {
  return <dl className="divide-y divide-slate-100">{children}</dl>;
}

/** What a figure is and how much; stands in `Figures`. */
export function FigureRow({ label, isStrong, children }: { label: string; isStrong?: boolean; children: ReactNode }) {
  return (
    <div className={classNames('flex items-baseline justify-between gap-4 py-1.5', isStrong && 'font-semibold')}>
      <dt className={classNames('min-w-0 break-words', !isStrong && 'text-slate-600')}>{label}</dt>
      <dd className="text-right text-slate-900 tabular-nums">{children}</dd>
    </div>
  );
}

/**
 * The keys are the tones that `AmountBar` accepts, as its `tone` type is derived from them.
 */
const BAR_TONES = {
  /** The price that the customer is told. */
  main: 'bg-slate-900 text-white',
  plain: 'bg-slate-100 text-slate-900',
} as const;

export function AmountBar({ label, amount, tone }: { label: string; amount: Amount; tone: keyof typeof BAR_TONES }) {
  return (
    <p
      className={classNames(
        'flex flex-wrap items-baseline justify-between gap-x-4 rounded-lg px-3 py-2 font-semibold',
        BAR_TONES[tone],
      )}
    >
      <span>{label}</span>
      <span className="text-lg tabular-nums">{formatRupees(amount)}</span>
    </p>
  );
}

/** The cost lines of an answer. */
export function BreakdownRows({ breakdown }: { breakdown: QuoteResult['breakdown'] }) {
  // Without a breakdown this returns undefined, which React renders as nothing, so callers need no
  // check of their own.
  return breakdown?.map(({ label, amount }, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: two lines can have one label, and none changes its place.
    <FigureRow key={index} label={label}>
      {formatRupees(amount)}
    </FigureRow>
  ));
}
