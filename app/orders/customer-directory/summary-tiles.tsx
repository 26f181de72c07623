/*
 * Shows the figures of a directory search as four tiles. Three come from the service's summary and
 * the fourth from the number of cities. Each is formatted to a text first, as `Tile` takes nothing
 * else.
 */
import { readAmount } from '#app/foundation/service/read-fields.ts';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import type { DirectorySummary } from './records.ts';

type SummaryTilesProps = {
  /** Undefined until it is loaded. */
  summary: DirectorySummary | undefined;
  /**
   * The page gives the length of the loaded list of cities, which is asked for without the filters
   * and so doesn't change with them.
   */
  cityCount: number | undefined;
  /** What isn't there couldn't be loaded, and so isn't 0. */
  hasFailed: boolean;
};

/** What the search found, in figures. */
export function SummaryTiles({ summary, cityCount, hasFailed }: SummaryTilesProps) {
  // The dash needs both a missing value and a failure. Figures that are still there after a failed
  // load stay visible, and a missing one without a failure goes on to the formatter.
  const count = (value: number | undefined) =>
    value === undefined && hasFailed ? '—' : formatNumber(readAmount(value));
  return (
    <dl className="grid grid-cols-4 gap-3 phone:grid-cols-2 phone:gap-2">
      <Tile name="Customers">{count(summary?.customers)}</Tile>
      <Tile name="Orders">{count(summary?.orders)}</Tile>
      <Tile name="Revenue">{!summary && hasFailed ? '—' : formatMoney(readAmount(summary?.revenue), 'none')}</Tile>
      <Tile name="Visible Cities">{count(cityCount)}</Tile>
    </dl>
  );
}

function Tile({ name, children }: { name: string; children: string }) {
  return (
    <div className="min-w-0 rounded-xl border border-slate-200 bg-white px-4 py-3 phone:flex phone:flex-wrap phone:items-baseline phone:justify-between phone:gap-x-2 phone:px-3 phone:py-1.5">
      <dt className="text-slate-500 text-xs">{name}</dt>
      <dd className="break-words font-semibold text-lg text-slate-900 tabular-nums phone:text-sm">{children}</dd>
    </div>
  );
}
