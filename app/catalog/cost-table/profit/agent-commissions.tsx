/*
 * Lists what each sales agent sold and earned in the current month, one row for each agent in the
 * order given. It computes nothing: the sums come ready in the profit report, and this only
 * formats them.
 */
import { formatWholeAmount } from '#app/catalog/cost-table/amounts.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import type { AgentProfit } from './records.ts';

export function AgentCommissions({ agents }: { agents: AgentProfit[] }) {
  // `||` gives the dash for a null category and for an empty one alike. A set category shows as
  // its bare code, such as "A", not as the label of the select box. "Gross to Gross" is what the
  // commission leaves of the gross profit: 400 gross less 40 commission is 360. With no agents,
  // the headings stand alone.
  return (
    <section className="flex flex-col gap-2">
      <h2 className="font-semibold text-slate-900">This Month Commission By Agent</h2>
      <TableBox label="Agent commissions" height="desk:max-h-[32rem]">
        <table className="data-table mobile-stack">
          <thead>
            <tr>
              <th>Agent</th>
              <th>Category</th>
              <th className="amount">Orders</th>
              <th className="amount">Sales</th>
              <th className="amount">Gross Profit</th>
              <th className="amount">Commission</th>
              <th className="amount">Gross to Gross</th>
            </tr>
          </thead>
          <tbody>
            {agents.map((agent) => (
              <tr key={agent.id}>
                <td>{agent.name}</td>
                <td>{agent.category || '-'}</td>
                <td className="amount">{formatNumber(agent.orderCount)}</td>
                <td className="amount">{formatWholeAmount(agent.saleTotal)}</td>
                <td className="amount">{formatWholeAmount(agent.grossProfit)}</td>
                <td className="amount">{formatWholeAmount(agent.commissionTotal)}</td>
                <td className="amount">{formatWholeAmount(agent.netGrossProfit)}</td>
              </tr>
            ))}
          </tbody>
        </table>
      </TableBox>
    </section>
  );
}
