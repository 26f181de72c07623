import { formatWholeAmount } from '#app/catalog/cost-table/amounts.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import type { AgentProfit } from './records.ts';

export function AgentCommissions({ agents }: { agents: AgentProfit[] }) {
  return (
    <section className="flex flex-col gap-2">
      <h2 className="font-semibold text-slate-900">This Month Commission By Agent</h2>
      <div className="overflow-auto rounded-xl border border-slate-200 bg-white desk:max-h-[32rem]">
        <table className="data-table mobile-stack tabular-nums">
          <thead className="sticky top-0">
            <tr>
              <th>Agent</th>
              <th>Category</th>
              <th>Orders</th>
              <th>Sales</th>
              <th>Gross Profit</th>
              <th>Commission</th>
              <th>Gross to Gross</th>
            </tr>
          </thead>
          <tbody>
            {agents.map((agent) => (
              <tr key={agent.id}>
                <td>{agent.name}</td>
                <td>{agent.category || '-'}</td>
                <td>{formatNumber(agent.orderCount)}</td>
                <td>{formatWholeAmount(agent.saleTotal)}</td>
                <td>{formatWholeAmount(agent.grossProfit)}</td>
                <td>{formatWholeAmount(agent.commissionTotal)}</td>
                <td>{formatWholeAmount(agent.netGrossProfit)}</td>
              </tr>
            ))}
          </tbody>
        </table>
      </div>
    </section>
  );
}
