/*
 * Shows, for a month chosen in the card's head, what each sales agent brought in, what was
 * deducted and what remained, with a row of totals at the end. The choice and its load come from
 * the caller's useDashboard; choosing a month goes back there through choose. Phones get a list
 * and wider screens a table, both fed with the same rows and the same columns. Rows of the last
 * choice stay, faded, until new ones come.
 */
import { Card, gainLook, Nothing } from '#app/dashboards/dashboard/card.tsx';
import { dashboardMonthOptions, formatMoneyShort } from '#app/dashboards/dashboard/figures.ts';
import type { AgentEarnings, AgentProfitReport } from '#app/dashboards/dashboard/records.ts';
import type { useDashboard } from '#app/dashboards/dashboard/use-dashboard.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { usePhoneLayout } from '#app/foundation/ui/page/use-phone-layout.ts';

/** Short words for phones, and the table's own heads. */
const COLUMNS: { key: keyof AgentEarnings; word: string; head: string }[] = [
  { key: 'saleTotal', word: 'Sale', head: 'Sale' },
  { key: 'grossProfit', word: 'Gross', head: 'Gross Profit' },
  { key: 'commissionTotal', word: 'Commission', head: 'Commission' },
  { key: 'bonus', word: 'Bonus', head: 'Bonus' },
  { key: 'baseSalary', word: 'Salary', head: 'Fixed Salary' },
];

/**
 * An agent's row and the row of totals share this shape, so both layouts can draw them with the
 * same code.
 */
type Row = AgentEarnings & { id: string; name: string; missingCostItems: number };

/** What each sales agent leaves to the business. */
export function AgentProfitCard({ report }: { report: ReturnType<typeof useDashboard>['agentProfit'] }) {
  const { choice, choose, load } = report;
  const isPhone = usePhoneLayout();
  // True for a first load as well as for a change of month. An empty report then reads as loading,
  // and not as a month without orders.
  const isWaiting = load.isLoading || load.isOutdated;
  // Both layouts take the same props, so either can stand in the same place below.
  const Rows = isPhone ? AgentList : AgentTable;
  // The error is checked before the data: rows left from the last choice would otherwise pass for
  // those of the month that failed.
  return (
    <Card
      title="Sales Employee Profit"
      note="(owner only)"
      busy={isWaiting}
      className="min-h-50"
      aside={
        <MobileSelect
          ariaLabel="Month of the employees' profit"
          value={choice}
          options={dashboardMonthOptions()}
          onChange={choose}
          className="field-box w-auto!"
        />
      }
    >
      {load.error ? (
        <FailedLoad loads={{ 'these profits': load }} />
      ) : load.data && load.data.agents.length > 0 ? (
        <div className={classNames('transition-opacity', load.isOutdated && 'opacity-50 delay-300')}>
          <Rows rows={load.data.agents} total={totalRow(load.data)} />
        </div>
      ) : (
        <Nothing>{isWaiting ? 'Loading…' : 'No sales-agent orders in this period.'}</Nothing>
      )}
    </Card>
  );
}

function totalRow({ totals }: AgentProfitReport): Row {
  // The empty id serves as the key of this row beside the agents' own ids. With 0 missing costs,
  // the total carries no warning sign.
  return { ...totals, id: '', name: 'Total', missingCostItems: 0 };
}

function AgentTable({ rows, total }: { rows: readonly Row[]; total: Row }) {
  // Draws the agents and the total alike. The total is recognised by being the very same object,
  // not by its name, so an agent called "Total" would not turn bold; a copy of the total would
  // lose its look.
  const row = (agent: Row) => (
    <tr key={agent.id} className={agent === total ? 'bg-slate-50 font-bold' : undefined}>
      <td>
        {agent.name} <MissingCosts count={agent.missingCostItems} />
      </td>
      {COLUMNS.map(({ key }) => (
        <td key={key} className="amount">
          {formatMoneyShort(agent[key])}
        </td>
      ))}
      <td className={`amount font-semibold ${gainLook(agent.profitAfterDeductions)}`}>
        {formatMoneyShort(agent.profitAfterDeductions)}
      </td>
    </tr>
  );
  // The profit stands outside COLUMNS because its colour depends on its value. A column added to
  // COLUMNS appears in the head, in each row and in the total at once.
  return (
    <TableBox label="Profit by employee">
      <table className="data-table [&_tr>*]:px-2!">
        <thead>
          <tr>
            <th>Agent</th>
            {COLUMNS.map(({ key, head }) => (
              <th key={key} className="amount">
                {head}
              </th>
            ))}
            <th className="amount">Profit After Deductions</th>
          </tr>
        </thead>
        <tbody>{rows.map(row)}</tbody>
        <tfoot>{row(total)}</tfoot>
      </table>
    </TableBox>
  );
}

function AgentList({ rows, total }: { rows: readonly Row[]; total: Row }) {
  // The total comes last in the same list. The line above it is hidden from screen readers, and
  // the columns of the table become one line of words, such as "Sale ₹2.5K · Gross ₹1.0K".
  return (
    <>
      <p aria-hidden className="flex justify-between border-slate-100 border-b pb-1 text-slate-500 text-xs">
        <span>Agent</span>
        <span>Profit after deductions</span>
      </p>
      <ul>
        {[...rows, total].map((agent) => (
          <li key={agent.id} className="border-slate-100 border-b py-2 last:border-b-0">
            <p className="flex justify-between gap-2 font-semibold">
              <span className="min-w-0 break-words">
                {agent.name} <MissingCosts count={agent.missingCostItems} />
              </span>
              <span className={`tabular-nums ${gainLook(agent.profitAfterDeductions)}`}>
                {formatMoneyShort(agent.profitAfterDeductions)}
              </span>
            </p>
            <p className="text-slate-600 text-xs">
              {COLUMNS.map(({ key, word }) => `${word} ${formatMoneyShort(agent[key])}`).join(' · ')}
            </p>
          </li>
        ))}
      </ul>
    </>
  );
}

function MissingCosts({ count }: { count: number }) {
  // Written as "not above 0" so that a missing count or NaN also shows nothing; a test for "0 or
  // less" would let both through.
  if (!(count > 0)) return null;
  const hint = `${count} item(s) missing cost data — gross profit may be understated`;
  return (
    <span role="img" aria-label={hint} title={hint} className="cursor-help text-amber-700">
      ⚠
    </span>
  );
}
