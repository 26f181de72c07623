/*
 * Shows courier rates as a list on phones and as a table elsewhere, with the same figures in both.
 * Rates appear in the order they are given, without sorting. Costs, multipliers and charges are
 * shown as they come; nothing is calculated from them here.
 */
import { formatMoney } from '#app/foundation/text/money.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { usePhoneLayout } from '#app/foundation/ui/page/use-phone-layout.ts';
import type { CalculationRate } from './records.ts';

/** What each courier would take. A courier can quote twice, so their places are their keys. */
export function RatesTable({ rates }: { rates: readonly CalculationRate[] }) {
  return usePhoneLayout() ? <RateList rates={rates} /> : <WideTable rates={rates} />;
}

function RateList({ rates }: { rates: readonly CalculationRate[] }) {
  // Cost and multiplier share a small line with the delivery time, leaving the charge to stand out
  // on the right. Without column heads, a missing time needs the word ETA before its dash.
  return (
    <ul className="divide-y divide-slate-100">
      {rates.map((rate, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes.
        <li key={index} className="flex items-center justify-between gap-3 py-2">
          <div className="min-w-0 break-words">
            <p className="font-medium">{rate.carrierName}</p>
            <p className="text-slate-500 text-xs">
              {daysText(rate) || 'ETA —'} · cost {formatMoney(rate.cost)} ×{rate.multiplier}
            </p>
          </div>
          <strong className="shrink-0 tabular-nums">{formatMoney(rate.chargeAmount)}</strong>
        </li>
      ))}
    </ul>
  );
}

function WideTable({ rates }: { rates: readonly CalculationRate[] }) {
  // The ETA column has its own head, so a missing time is just a dash here.
  return (
    <TableBox label="Courier rates">
      <table className="data-table">
        <thead>
          <tr>
            <th>Courier</th>
            <th>ETA</th>
            <th className="amount">Platform cost</th>
            <th className="amount">Multiplier</th>
            <th className="amount">Courier charge</th>
          </tr>
        </thead>
        <tbody>
          {rates.map((rate, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes.
            <tr key={index}>
              <td>{rate.carrierName}</td>
              <td>{daysText(rate) || '—'}</td>
              <td className="amount">{formatMoney(rate.cost)}</td>
              <td className="amount">×{rate.multiplier}</td>
              <td className="amount font-bold">{formatMoney(rate.chargeAmount)}</td>
            </tr>
          ))}
        </tbody>
      </table>
    </TableBox>
  );
}

function daysText({ estimatedDays }: CalculationRate): string {
  // Missing days and 0 both give an empty text, which lets each layout put its own dash instead.
  if (!estimatedDays) return '';
  // 1 gives "1 day" and 3 gives "3 days".
  return estimatedDays === 1 ? '1 day' : `${estimatedDays} days`;
}
