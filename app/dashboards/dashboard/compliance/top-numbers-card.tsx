/*
 * Lists the agents in a box that scrolls, where each row unfolds the numbers that agent called
 * most. The numbers came with the agent, so unfolding fetches nothing. Both the order of the
 * agents and that of the numbers are the service's; nothing is sorted here.
 */
import { useState } from 'react';
import { Card } from '#app/dashboards/dashboard/card.tsx';
import { formatCallDuration } from '#app/dashboards/dashboard/figures.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { useScrollStop } from '#app/foundation/ui/page/use-scroll-stop.ts';
import type { CallingAgent } from './records.ts';

/** Whom each agent calls most. */
export function TopNumbersCard({ agents }: { agents: readonly CallingAgent[] }) {
  return (
    <Card title="Top 5 Called Numbers — by Agent">
      <div {...useScrollStop('Called numbers')} className="max-h-80 overflow-y-auto">
        <ul>
          {agents.map((agent) => (
            <AgentNumbers key={agent.agentId} agent={agent} />
          ))}
        </ul>
      </div>
    </Card>
  );
}

function AgentNumbers({ agent }: { agent: CallingAgent }) {
  // Each row holds its own state, so several agents can be open at once. As the rows are keyed by
  // the agent's id, a row stays open when new figures arrive for the same agent while the card
  // remains on the page.
  const [isOpen, setIsOpen] = useState(false);
  return (
    <li className="border-slate-100 border-b last:border-b-0">
      <button
        type="button"
        aria-expanded={isOpen}
        onClick={() => setIsOpen(!isOpen)}
        className="flex min-h-10 w-full items-center gap-2 text-left hover:bg-slate-50 phone:min-h-11"
      >
        <span className="min-w-0 flex-1 break-words font-medium">{agent.agentName}</span>
        <span className="text-slate-500 text-xs">{formatNumber(agent.distinctNumbersCalled)} numbers</span>
        <span aria-hidden className="text-slate-500 text-xs">
          {isOpen ? '▲' : '▼'}
        </span>
      </button>
      {isOpen && (
        <ol className="pb-2">
          {agent.top5Called.map(({ phone, count, totalDurationSec }, place) => (
            <li key={phone} className="flex gap-2 py-0.5 tabular-nums">
              <span className="w-5 text-slate-500">{place + 1}.</span>
              <span className="flex-1">{phone}</span>
              <span className="text-slate-500">{formatCallDuration(totalDurationSec)}</span>
              <span className="w-10 text-right font-semibold">{count}×</span>
            </li>
          ))}
        </ol>
      )}
    </li>
  );
}
