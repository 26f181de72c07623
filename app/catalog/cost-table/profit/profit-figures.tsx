/*
 * Shows the month's five totals as a row of boxes, with the amounts taken as they are from the
 * profit report.
 */
import { formatWholeAmount } from '#app/catalog/cost-table/amounts.ts';
import type { ProfitTotals } from './records.ts';

/**
 * The order here is the order on the screen. `total` also serves as React's key, so a field may
 * stand here only once.
 */
const FIGURES: { label: string; total: keyof ProfitTotals }[] = [
  { label: 'Sales', total: 'saleTotal' },
  { label: 'Cost', total: 'costTotal' },
  { label: 'Gross Profit', total: 'grossProfit' },
  { label: 'Commission', total: 'commissionTotal' },
  { label: 'Gross to Gross', total: 'netGrossProfit' },
];

export function ProfitFigures({ totals }: { totals: ProfitTotals | undefined }) {
  // Without a report the boxes still stand, each formatting undefined, so the layout stays the
  // same when the figures are missing.
  return (
    <dl className="grid grid-cols-5 gap-3 phone:grid-cols-2">
      {FIGURES.map(({ label, total }) => (
        <div key={total} className="min-w-0 rounded-xl border border-slate-200 bg-white px-4 py-3">
          <dt className="text-slate-500 text-xs">{label}</dt>
          <dd className="mt-1 break-words font-semibold text-lg text-slate-900 tabular-nums">
            {formatWholeAmount(totals?.[total])}
          </dd>
        </div>
      ))}
    </dl>
  );
}
