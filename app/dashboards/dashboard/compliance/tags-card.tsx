/*
 * Ranks the agents by the contacts given to them and draws a bar for each, measured against the
 * largest count. Sorting makes a new list, so the loaded figures that other cards share keep their
 * order.
 */
import { Bar, Card } from '#app/dashboards/dashboard/card.tsx';
import { shareOf } from '#app/dashboards/dashboard/figures.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import type { ComplianceDashboard } from './records.ts';

/** How many contacts each agent was given. */
export function TagsCard({ contacts: { agents, totals } }: { contacts: ComplianceDashboard }) {
  // The full width of a bar: with 80 as the most, 20 contacts fill 25%. A missing count is taken
  // as 0, as Math.max would otherwise give NaN.
  const most = Math.max(...agents.map(({ tagsApplied }) => tagsApplied ?? 0));
  return (
    <Card title="AiSensy Tags Applied — by Agent" aside={`${formatNumber(totals.tagsApplied)} total`}>
      <ul className="flex flex-col gap-3">
        {agents
          .toSorted((one, other) => other.tagsApplied - one.tagsApplied)
          .map(({ agentId, agentName, tagsApplied }) => (
            <li key={agentId}>
              <p className="mb-1 flex justify-between gap-2">
                <span className="min-w-0 break-words">{agentName}</span>
                <span className="font-semibold tabular-nums">{formatNumber(tagsApplied)}</span>
              </p>
              <Bar width={shareOf(tagsApplied, most)} className="bg-violet-500" />
            </li>
          ))}
      </ul>
    </Card>
  );
}
