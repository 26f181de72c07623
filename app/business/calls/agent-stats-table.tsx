/*
 * Draws one row per agent and one cell per entry of AGENT_STATS_COLUMNS; header and body map the
 * same list, so they stay in step. AgentStatsTable hands each agent, and the totals, to Counts,
 * which writes the count and, where the column asks for it, its share of that same row's
 * callsMade. The row of totals appears from two agents on.
 */
import { classNames } from '#app/foundation/ui/class-names.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { AGENT_STATS_COLUMNS, type AgentCounts, type AgentStats, shareOfCalls } from './agent-stats.ts';

/** All counts of each agent, for a desk. */
export function AgentStatsTable({ agents, totals }: AgentStats) {
  return (
    <TableBox label="Calls and leads by agent" className="rounded-none border-0 border-t">
      <table className="data-table whitespace-nowrap [&_td]:py-1.5! [&_td]:text-[13px] [&_th]:text-[11px] [&_tr>*]:px-1.5! max-xl:[&_tr>*]:px-1! max-xl:[&_th]:whitespace-normal [&_tr>:first-child]:pl-3! [&_tr>:last-child]:pr-3!">
        <thead>
          <tr>
            <th>Agent</th>
            {AGENT_STATS_COLUMNS.map(({ key, label, title }) => (
              <th key={key} title={title} className="amount cursor-help">
                {label}
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          {agents.map((agent) => (
            <tr key={agent.agentId}>
              <td className="font-medium">{agent.agentName || '—'}</td>
              <Counts counts={agent} />
            </tr>
          ))}
        </tbody>
        {agents.length > 1 && (
          <tfoot>
            <tr className="bg-slate-50 font-bold">
              <td>Total</td>
              <Counts counts={totals} isTotal />
            </tr>
          </tfoot>
        )}
      </table>
    </TableBox>
  );
}

function Counts({ counts, isTotal }: { counts: AgentCounts; isTotal?: boolean }) {
  return AGENT_STATS_COLUMNS.map(({ key, look, hasShare }) => {
    const count = counts[key];
    // Empty, false or undefined, and so without brackets, for a column that has no share, a count
    // of 0 or null, and a row without calls. 33 of 100 calls gives "(33%)".
    const share = hasShare && shareOfCalls(count, counts.callsMade);
    // A count of 0 or null is greyed in an agent's row, while the total keeps the look of its
    // column.
    return (
      <td
        key={key}
        className={classNames('amount', count || isTotal ? look : 'text-slate-400', isTotal && 'font-bold!')}
      >
        {count ?? '–'}
        {share && (
          <span title="Share of this row's Calls" className="ml-0.5 font-normal text-[11px] text-slate-500">
            ({share})
          </span>
        )}
      </td>
    );
  });
}
