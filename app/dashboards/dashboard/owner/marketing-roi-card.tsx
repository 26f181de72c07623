/*
 * Shows monthly advertising spend and its return, in a form that depends on the screen: a wide
 * table, or a compact list on a phone. The card picks between failure, months and an empty
 * message, then hands the same months to whichever form applies. Both forms print the service's
 * figures without computing any, and share one helper for the return factors, so a missing factor
 * looks the same in both.
 */
import { Card, Nothing } from '#app/dashboards/dashboard/card.tsx';
import { formatMoneyShort } from '#app/dashboards/dashboard/figures.ts';
import type { MarketingRoiMonth } from '#app/dashboards/dashboard/records.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { usePhoneLayout } from '#app/foundation/ui/page/use-phone-layout.ts';

/** What advertising costs, and what it brings. */
export function MarketingRoiCard({ load }: { load: ServiceLoad<MarketingRoiMonth[]> }) {
  const months = load.data ?? [];
  const isPhone = usePhoneLayout();
  // The capital letter is needed: JSX would take a lowercase name for an HTML tag. When the layout
  // changes, React unmounts one form and mounts the other, which loses nothing as long as neither
  // holds state of its own.
  const Months = isPhone ? MonthList : MonthTable;
  // An error wins over months that are still held. During loading the chosen form is drawn with no
  // months, so the empty message waits until the load has ended.
  return (
    <Card title="Marketing / Ad ROI" note="(owner only, since May 2026)" busy={load.isLoading} className="min-h-50">
      {load.error ? (
        <FailedLoad loads={{ 'the marketing figures': load }} />
      ) : load.isLoading || months.length > 0 ? (
        <Months months={months} />
      ) : (
        <Nothing>No Marketing ROI data yet.</Nothing>
      )}
    </Card>
  );
}

/**
 * Keyed by monthKey rather than by the label, so the label is free to change. A column added here
 * needs its counterpart in MonthList, or phone users won't see that figure.
 */
function MonthTable({ months }: { months: readonly MarketingRoiMonth[] }) {
  return (
    <TableBox label="Marketing by month">
      <table className="data-table [&_td]:whitespace-nowrap [&_tr>*]:px-2!">
        <thead>
          <tr>
            <th>Month</th>
            <th className="amount">Total Spend</th>
            <th className="amount">Contacts</th>
            <th className="amount">Converted</th>
            <th className="amount">Conv %</th>
            <th className="amount">Total Sale</th>
            <th className="amount">Total Profit</th>
            <th className="amount">ROI (Sale)</th>
            <th className="amount">ROI (Profit)</th>
          </tr>
        </thead>
        <tbody>
          {months.map((month) => (
            <tr key={month.monthKey}>
              <td>{month.label}</td>
              <td className="amount">{formatMoneyShort(month.totalSpend)}</td>
              <td className="amount">{month.contactsCreated}</td>
              <td className="amount">{month.convertedCustomers}</td>
              <td className="amount">{month.conversionRatioPct}%</td>
              <td className="amount">{formatMoneyShort(month.totalSale)}</td>
              <td className="amount">{formatMoneyShort(month.totalProfit)}</td>
              <td className="amount">{factor(month.roiVsSaleX)}</td>
              <td className="amount">{factor(month.roiVsProfitX)}</td>
            </tr>
          ))}
        </tbody>
      </table>
    </TableBox>
  );
}

function MonthList({ months }: { months: readonly MarketingRoiMonth[] }) {
  return (
    <ul>
      {months.map((month) => (
        <li key={month.monthKey} className="border-slate-100 border-b py-2 last:border-b-0">
          <p className="flex justify-between gap-2 font-semibold">
            {month.label}
            <span className="tabular-nums">
              {factor(month.roiVsSaleX)} <small className="font-normal text-slate-500">sale</small>{' '}
              {factor(month.roiVsProfitX)} <small className="font-normal text-slate-500">profit</small>
            </span>
          </p>
          <p className="text-slate-600 text-xs">
            Spend {formatMoneyShort(month.totalSpend)} · {month.contactsCreated} contacts · {month.convertedCustomers}{' '}
            converted ({month.conversionRatioPct}%) · Sale {formatMoneyShort(month.totalSale)} · Profit{' '}
            {formatMoneyShort(month.totalProfit)}
          </p>
        </li>
      ))}
    </ul>
  );
}

/**
 * Null means that there is no factor, which differs from a factor of 0: 2.5 gives "2.5x", 0 gives
 * "0x" and null gives a dash. A plain truthiness test would turn the 0 into a dash as well.
 */
function factor(times: number | null): string {
  return typeof times === 'number' ? `${times}x` : '—';
}
