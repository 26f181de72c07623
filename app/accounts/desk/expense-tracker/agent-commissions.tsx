/*
 * Lists what each sales agent has earned in a month and whether it is paid, as blocks or as a
 * table. Both looks share the same filtered agents and the same two helpers for text and colour,
 * so they can't disagree.
 */
import { formatMoney } from '#app/foundation/text/money.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import type { AgentCommission } from './records.ts';

type AgentCommissionsProps = { agents: readonly AgentCommission[]; isCompact: boolean };

/** The sales agents who have earned something in the month. */
export function AgentCommissions({ agents, isCompact }: AgentCommissionsProps) {
  // An agent with nothing accrued gets no row, and if none is left the whole list is dropped,
  // heading included.
  const earning = agents.filter(({ accrued }) => accrued > 0);
  if (earning.length === 0) return null;
  if (isCompact) {
    return (
      <ul className="flex flex-col gap-2">
        {earning.map((agent) => (
          <li key={agent.id} className="rounded-xl border border-slate-200 bg-white p-3">
            <p className="font-semibold">{agent.name}</p>
            <p className="flex flex-wrap justify-between gap-x-3 text-slate-600 tabular-nums">
              <span>{`Accrued ${formatMoney(agent.accrued)}`}</span>
              <span className={lookOf(agent)}>{settledText(agent)}</span>
            </p>
          </li>
        ))}
      </ul>
    );
  }
  return (
    <TableBox label="Commissions">
      <table className="data-table mobile-stack">
        <thead>
          <tr>
            <th>Agent</th>
            <th className="amount">Accrued</th>
            <th className="amount">Paid / Balance</th>
          </tr>
        </thead>
        <tbody>
          {earning.map((agent) => (
            <tr key={agent.id}>
              <td className="font-medium">{agent.name}</td>
              <td className="amount">{formatMoney(agent.accrued)}</td>
              <td className={`amount ${lookOf(agent)}`}>{settledText(agent)}</td>
            </tr>
          ))}
        </tbody>
      </table>
    </TableBox>
  );
}

/** A month's commission is paid as a whole. */
function settledText({ accrued, paid }: AgentCommission): string {
  // There is no part payment to show: 1200 accrued with 0 paid reads as a balance of 1200, and any
  // paid amount above 0 switches the text to what was paid.
  return paid > 0 ? `Paid ${formatMoney(paid)}` : `Balance ${formatMoney(accrued)}`;
}

/**
 * Has to test the same condition as settledText, or a balance could appear in the green of a
 * payment.
 */
function lookOf({ paid }: AgentCommission): string {
  return paid > 0 ? 'text-green-700' : 'text-red-700';
}
