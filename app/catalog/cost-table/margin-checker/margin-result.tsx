/*
 * Draws the answer of a margin check as a card: the status as a badge, then either the tiles with
 * the figures or the message that explains why there are none, and last the two limits. The status
 * code picks the colours of the card, while the percentage gets its tone here from the limits, so
 * the two are worked out separately.
 */
import type { ReactNode } from 'react';
import { formatAmount } from '#app/catalog/cost-table/amounts.ts';
import { DEFAULT_SETTINGS } from '#app/catalog/cost-table/records.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { MarginStatusBadge } from './margin-status-badge.tsx';
import { type MarginCheckResult, marginStatus } from './records.ts';

/** The service's judgement, with the figures behind it. The quantity is shown as it was typed. */
export function MarginResult({ result, quantity }: { result: MarginCheckResult; quantity: string }) {
  // Without a cost the figures are absent, so hasCost decides between tiles and message before one
  // of them is drawn.
  const { status, hasCost, message, settings, marginPerUnit, commissionPct } = result;
  // A missing percentage counts as 0, since toFixed needs a number. The tile then reads 0.0% and
  // is coloured like a real 0.
  const marginPct = result.marginPct ?? 0;
  return (
    <section
      aria-label="Result"
      aria-live="polite"
      className={classNames('flex flex-col gap-3 rounded-xl border p-4', marginStatus(status).card)}
    >
      <div className="flex items-center justify-between gap-2">
        <h2 className="font-semibold">Result</h2>
        <MarginStatusBadge status={status} />
      </div>
      {hasCost ? (
        <dl className="grid grid-cols-3 gap-2 sheet:grid-cols-2">
          <Tile label="Cost / Unit">{formatAmount(result.costPerUnit)}</Tile>
          <Tile label="Sale Price / Unit">{formatAmount(result.salePricePerUnit)}</Tile>
          <Tile label="Margin / Unit" tone={(marginPerUnit ?? 0) < 0 ? 'text-red-700' : undefined}>
            {formatAmount(marginPerUnit)}
          </Tile>
          <Tile label="Margin %" tone={marginTone(marginPct, settings)}>
            {marginPct.toFixed(1)}%
          </Tile>
          <Tile label={`Total Margin (Qty × ${quantity})`}>{formatAmount(result.totalMargin)}</Tile>
          <Tile label={`Agent Commission (${commissionPct ?? ''}% of margin)`}>
            {formatAmount(result.commissionAmount)}
          </Tile>
        </dl>
      ) : (
        <p>{message}</p>
      )}
      <p className="text-slate-600 text-xs">
        Min approval: {settings?.minApprovalMarginPct}% · Warning below: {settings?.warningMarginPct}%
      </p>
    </section>
  );
}

/**
 * Gives a dt and dd pair, so it has to stand inside a dl.
 */
function Tile({ label, tone, children }: { label: string; tone?: string; children: ReactNode }) {
  return (
    <div className="min-w-0 rounded-lg bg-white px-3 py-2">
      <dt className="break-words text-slate-500 text-xs">{label}</dt>
      <dd className={classNames('break-words font-semibold text-base tabular-nums', tone)}>{children}</dd>
    </div>
  );
}

/** Goes by the exact margin: 14.96 reads as 15.0% and is still below 15. */
function marginTone(marginPct: number, settings: MarginCheckResult['settings']): string {
  // A limit that the answer lacks comes from the defaults; a limit of 0 is kept, as ?? replaces
  // only null and undefined.
  if (marginPct < (settings?.minApprovalMarginPct ?? DEFAULT_SETTINGS.minApprovalMarginPct)) return 'text-red-700';
  // Has to come after the test for the minimum, or a margin below both limits would turn amber.
  // With a minimum of 15 and a warning at 20, 14.96 is red, 17 is amber and 20 itself is green.
  if (marginPct < (settings?.warningMarginPct ?? DEFAULT_SETTINGS.warningMarginPct)) return 'text-amber-700';
  return 'text-emerald-700';
}
