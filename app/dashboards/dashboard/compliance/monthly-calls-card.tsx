/*
 * Shows a tile per agent with the calls from the app, a bar, and the operator's count below it.
 * The sums over all agents stand in the head of the card. The bars compare app calls only,
 * measured against the agent with the most of them.
 */
import { Bar, Card } from '#app/dashboards/dashboard/card.tsx';
import { formatDay, shareOf } from '#app/dashboards/dashboard/figures.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import type { MonthlyCalls } from './records.ts';

/** The calls from the app beside those that the operator counted. */
export function MonthlyCallsCard({ calls }: { calls: readonly MonthlyCalls[] }) {
  // A missing count adds 0; without that, one gap would turn the whole sum into NaN.
  const total = (key: 'appCalls' | 'jioCalls') =>
    formatNumber(calls.reduce((sum, agent) => sum + (agent[key] ?? 0), 0));
  // The full width of a bar. With 40 as the most, an agent with 30 calls gets 75%. The list must
  // not be empty, which the section sees to before it draws the card.
  const most = Math.max(...calls.map(({ appCalls }) => appCalls ?? 0));
  return (
    <Card title="Monthly Calls — by Agent" aside={`${total('appCalls')} app · ${total('jioCalls')} Jio`}>
      <ul className="grid grid-cols-2 gap-3 phone:gap-2">
        {calls.map(({ agentId, agentName, appCalls, jioCalls, jioUpTo }) => (
          <li key={agentId} className="min-w-0 rounded-lg bg-slate-50 px-3 py-2">
            <p className="flex justify-between gap-2">
              <span className="min-w-0 break-words font-medium">{agentName}</span>
              <span
                title="Calls made from the app (live, same as Calls & Leads)"
                className="font-bold text-lg tabular-nums"
              >
                {formatNumber(appCalls)}
              </span>
            </p>
            <Bar width={shareOf(appCalls, most)} />
            <p title="Calls in the uploaded Jio statements" className="mt-1 text-slate-600 text-xs">
              Jio {formatNumber(jioCalls)}
              {jioUpTo && `, up to ${formatDay(jioUpTo)}`}
            </p>
          </li>
        ))}
      </ul>
    </Card>
  );
}
