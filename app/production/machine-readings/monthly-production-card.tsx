/*
 * Draws one table row for each month it is given, or a sentence in place of the table when the
 * list is empty. It adds nothing up: units, number of readings and estimated amount come ready in
 * the records and are only formatted here. The rows keep the order of the list.
 */
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import type { MonthlyProduction } from './records.ts';

/** About how much the machine made in each month. */
export function MonthlyProductionCard({ months }: { months: readonly MonthlyProduction[] }) {
  // monthKey is the React key of a row, so it must differ from month to month, while label is only
  // shown. The closing note about estimates stands under an empty list too.
  return (
    <section className="flex flex-col gap-3 rounded-xl border border-slate-200 bg-white p-4 phone:p-3">
      <h2 className="font-semibold text-base text-slate-900">Monthly Production</h2>
      {months.length === 0 ? (
        <p className="text-slate-600">Not enough readings yet to compute a monthly total.</p>
      ) : (
        <TableBox label="Monthly production">
          <table className="data-table phone:[&>*>tr>*]:px-1.5">
            <thead>
              <tr>
                <th>Month</th>
                <th className="amount">Units Produced</th>
                <th className="amount">Readings</th>
                <th className="amount">Est. Amount</th>
              </tr>
            </thead>
            <tbody>
              {months.map((month) => (
                <tr key={month.monthKey}>
                  <td>{month.label}</td>
                  <td className="amount">{formatNumber(month.unitsProduced)}</td>
                  <td className="amount">{formatNumber(month.readingsCount)}</td>
                  <td className="amount">{formatMoney(month.estimatedAmount, 'up-to-two')}</td>
                </tr>
              ))}
            </tbody>
          </table>
        </TableBox>
      )}
      <p className="text-slate-600 text-xs">
        Estimate only — actual payments are settled above via "Mark as Paid," independent of calendar months.
      </p>
    </section>
  );
}
