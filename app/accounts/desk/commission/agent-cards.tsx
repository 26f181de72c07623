/*
 * Shows the load of the agents as a failure notice, a loading sign, a text for an empty list, or a
 * grid of cards. The conditions are tested apart from each other, so a notice can stand above
 * cards when the load has both an error and data. A press on a card or on one of its months ends
 * in `commission.open` with the agent and a month.
 */
import type { LoadError } from '#app/foundation/service/use-service-data.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import { MonthChip } from './month-chip.tsx';
import type { CommissionAgent } from './records.ts';
import type { Commission } from './use-commission.ts';

/** Every sales agent with the months that there is something of. */
export function AgentCards({ commission }: { commission: Commission }) {
  // An undefined `data` means that nothing has come, and only a list of length 0 brings the text
  // that there are no agents.
  const { data, error, isLoading, isReloading, reload } = commission.agents;
  // Every card has a `Boundary` of its own, so that one that fails to draw doesn't take the others
  // with it. Its note is wrapped in an `li` because it stands directly in the `ul`.
  return (
    <div className="flex flex-col gap-3">
      {error && <LoadFailure error={error} onRetry={reload} busy={isReloading} />}
      {isLoading && <Loading />}
      {data?.length === 0 && <p className="py-12 text-center text-slate-500">No sales agents with orders found</p>}
      <ul className="grid grid-cols-3 gap-3 phone:grid-cols-1">
        {data?.map((agent) => (
          <Boundary key={agent.id} what={agent.name} around={(note) => <li>{note}</li>}>
            <AgentCard agent={agent} commission={commission} />
          </Boundary>
        ))}
      </ul>
    </div>
  );
}

/**
 * The most month chips on a card. Of 8 months the first 6 get a chip, in the order of the list,
 * and "+2 more" follows; with exactly 6 there is no such text.
 */
const SHOWN_MONTHS = 6;

/**
 * The name's button spreads an `after` layer over the whole `li`, which must stay `relative`:
 * without that the layer would reach out to the next positioned ancestor and take presses outside
 * the card. This press opens the current month, even when the agent's own months don't include it.
 */
function AgentCard({ agent, commission }: { agent: CommissionAgent; commission: Commission }) {
  const { currentMonth, open } = commission;
  const { name, category, monthsWithData: months } = agent;
  return (
    <li className="relative flex flex-col gap-2 rounded-xl border border-slate-200 bg-white p-4 hover:border-slate-400">
      <div className="flex items-start justify-between gap-2">
        {/* The whole card presses it; the months lie above that. */}
        <button
          type="button"
          className="min-w-0 break-words text-left font-semibold text-base after:absolute after:inset-0 after:rounded-xl"
          onClick={() => open(agent, currentMonth)}
        >
          {name}
        </button>
        <Badge tone="indigo">{`Category ${category || '—'}`}</Badge>
      </div>
      <p className="text-slate-500">{`${months.length} ${months.length === 1 ? 'month' : 'months'} with data`}</p>
      <div className="flex flex-wrap items-center gap-1.5">
        {months.slice(0, SHOWN_MONTHS).map((month) => (
          <MonthChip
            key={month}
            agent={agent}
            month={month}
            isMarked={month === currentMonth}
            onOpen={() => open(agent, month)}
          />
        ))}
        {months.length > SHOWN_MONTHS && (
          <span className="text-slate-500 text-xs">{`+${months.length - SHOWN_MONTHS} more`}</span>
        )}
      </div>
    </li>
  );
}

type LoadFailureProps = { error: LoadError; onRetry: () => void; busy: boolean };

function LoadFailure({ error, onRetry, busy }: LoadFailureProps) {
  // An `Error` as the cause is told by its message. Anything else is told by status and answer,
  // cut to 200 characters so that a long answer doesn't fill the page.
  const { status, text, cause } = error;
  return (
    <RetryNotice busy={busy} onRetry={onRetry} retryText="Retry">
      <p className="font-semibold">Failed to load commission data</p>
      <p className="break-all font-mono text-xs">
        {cause instanceof Error ? cause.message : `API error ${status}: ${text.slice(0, 200)}`}
      </p>
    </RetryNotice>
  );
}
