import { readAmount } from '#app/foundation/service/read-fields.ts';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import type { DirectorySummary } from './records.ts';

type SummaryTilesProps = {
  summary: DirectorySummary | undefined;
  cityCount: number | undefined;
};

/** What the search found, in figures. */
export function SummaryTiles({ summary, cityCount }: SummaryTilesProps) {
  return (
    <dl className="grid grid-cols-4 gap-3 phone:grid-cols-2 phone:gap-2">
      <Tile name="Customers">{formatNumber(readAmount(summary?.customers))}</Tile>
      <Tile name="Orders">{formatNumber(readAmount(summary?.orders))}</Tile>
      <Tile name="Revenue">{formatMoney(readAmount(summary?.revenue), 'none')}</Tile>
      <Tile name="Visible Cities">{formatNumber(cityCount)}</Tile>
    </dl>
  );
}

function Tile({ name, children }: { name: string; children: string }) {
  return (
    <div className="min-w-0 rounded-xl border border-slate-200 bg-white px-4 py-3 phone:px-3 phone:py-2">
      <dt className="text-slate-500 text-xs">{name}</dt>
      <dd className="break-words font-semibold text-lg text-slate-900 tabular-nums">{children}</dd>
    </div>
  );
}
