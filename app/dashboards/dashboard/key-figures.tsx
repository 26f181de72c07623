/*
 * Turns the summary's statistics into seven tiles, each with a label, a value and a note. The
 * figures are first gathered in one list and then drawn in the same way. Missing amounts are
 * written as ₹0 and missing counts as 0, so each tile stands even with gaps in the answer.
 */
import { formatMoneyShort } from './figures.ts';
import type { DashboardSummary } from './records.ts';

/** The seven figures that one opens the page for. */
export function KeyFigures({ stats }: { stats: DashboardSummary['stats'] }) {
  const { revenue, orders, finance, pending } = stats;
  // Used twice below: as part of the sum and alone in its note. With 3 approvals and 2 dispatch
  // approvals, the tile shows 5 and "3 approvals".
  const approvals = pending.approval ?? 0;
  const figures = [
    {
      label: "Today's Sale",
      value: formatMoneyShort(revenue.today),
      note: 'Order value today',
      look: 'text-green-700',
    },
    {
      label: 'This Month Sale',
      value: formatMoneyShort(revenue.thisMonth),
      note: `${orders.thisMonth ?? 0} orders this month`,
    },
    {
      label: 'Avg / Day',
      value: formatMoneyShort(revenue.averagePerDay),
      note: `Based on ${revenue.daysElapsed ?? 0} days`,
    },
    { label: 'Last Month', value: formatMoneyShort(revenue.lastMonth), note: 'Previous month sale' },
    {
      label: 'Monthly Run Rate',
      value: formatMoneyShort(revenue.monthlyRunRate),
      note: `Avg × ${revenue.daysInMonth ?? 0} days`,
    },
    {
      label: 'Outstanding',
      value: formatMoneyShort(finance.totalOutstanding),
      note: `Billed: ${formatMoneyShort(finance.totalOrderValue)}`,
      look: 'text-amber-800',
    },
    {
      label: 'Needs Attention',
      value: String(approvals + (pending.dispatchApproval ?? 0)),
      note: `${approvals} approvals`,
      look: 'text-red-700',
    },
  ];
  // On phones the seven tiles stand in two columns, so the last one would be alone in its row and
  // takes both. The label is the key of a tile and must differ from the others.
  return (
    <dl className="grid grid-cols-4 gap-3 xl:grid-cols-7 phone:grid-cols-2 phone:gap-2">
      {figures.map(({ label, value, note, look = 'text-slate-900' }) => (
        <div
          key={label}
          className="min-w-0 rounded-xl border border-slate-200 bg-white px-4 py-3 phone:px-3 phone:last:col-span-2"
        >
          <dt className="font-medium text-slate-600 text-xs">{label}</dt>
          <dd className={`my-0.5 font-bold text-2xl tabular-nums leading-8 phone:text-xl ${look}`}>{value}</dd>
          <dd className="text-slate-500 text-xs">{note}</dd>
        </div>
      ))}
    </dl>
  );
}
