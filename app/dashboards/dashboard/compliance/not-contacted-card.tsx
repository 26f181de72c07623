/*
 * Lists the agents with the most uncalled contacts first and unfolds the numbers of one agent at a
 * time. The card holds which agent is open; useNumbers fetches that agent's list for the chosen
 * month and keeps it, and Numbers draws the list, its loading or its failure. Changing the month
 * leaves the row open and leads to another list.
 */
import { ChevronDown, ChevronUp } from 'lucide-react';
import { useState } from 'react';
import { Card } from '#app/dashboards/dashboard/card.tsx';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import type { StoredUser } from '#app/foundation/session/session.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { CopyButton, copyText } from '#app/foundation/ui/copy-button.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { LoadingLine } from '#app/foundation/ui/loading/loading-line.tsx';
import { useScrollStop } from '#app/foundation/ui/page/use-scroll-stop.ts';
import { type ComplianceDashboard, type ContactedAgent, type NotContactedNumber, readNumbers } from './records.ts';

type NotContactedCardProps = { user: StoredUser; month: string; contacts: ComplianceDashboard };

/** Whom the agents still have to call. Each sees the own numbers, and administrators everybody's. */
export function NotContactedCard({ user, month, contacts }: NotContactedCardProps) {
  // The id of the one open agent, or null. Opening a second row closes the first.
  const [open, setOpen] = useState<string | null>(null);
  // Called here and not inside the unfolded row, so that the fetched lists outlive the closing of
  // a row.
  const numbers = useNumbers(open, month);
  return (
    <Card title="Not Contacted — by Agent" aside={`${formatNumber(contacts.totals.notContacted)} total`}>
      <ul>
        {contacts.agents
          .toSorted((one, other) => other.notContacted - one.notContacted)
          .map((agent) => {
            const { agentId, notContacted } = agent;
            const isOpen = agentId === open;
            // A row opens only if something is left to call, and only for an administrator or the
            // agent whose row it is. The others see the same counts without a button.
            const mayOpen = notContacted > 0 && (user.role === 'ADMIN' || user.id === agentId);
            const Chevron = isOpen ? ChevronUp : ChevronDown;
            return (
              <li key={agentId} className="border-slate-100 border-b last:border-b-0">
                {mayOpen ? (
                  <button
                    type="button"
                    aria-expanded={isOpen}
                    onClick={() => setOpen(isOpen ? null : agentId)}
                    className={`${ROW} hover:bg-slate-50`}
                  >
                    <Counts agent={agent} />
                    <Chevron className="size-4 shrink-0 text-slate-500" aria-hidden />
                  </button>
                ) : (
                  <div className={`${ROW} pr-6`}>
                    <Counts agent={agent} />
                  </div>
                )}
                {isOpen && <Numbers key={month} {...numbers} />}
              </li>
            );
          })}
      </ul>
    </Card>
  );
}

/**
 * Rows with and without a button share this look. Those without one add pr-6, which is 1.5rem: the
 * 1rem of the missing arrow and the 0.5rem gap before it, so the counts stay in line.
 */
const ROW = 'flex min-h-10 w-full items-center gap-2 text-left phone:min-h-11';

function Counts({ agent }: { agent: ContactedAgent }) {
  return (
    <>
      <span className="min-w-0 flex-1 break-words font-medium">{agent.agentName}</span>
      <span className="text-slate-500 text-xs tabular-nums">
        {agent.contacted}/{agent.tagsApplied} contacted
      </span>
      <span className={`font-bold tabular-nums ${agent.notContacted > 0 ? 'text-red-700' : 'text-green-700'}`}>
        {agent.notContacted}
      </span>
    </>
  );
}

/** The numbers of an agent and month. What was fetched is at hand until the page is left. */
function useNumbers(agentId: string | null, month: string) {
  const [held, setHeld] = useState<Record<string, NotContactedNumber[]>>({});
  // The month is part of the key, because the same agent has another list in each month. Agent
  // "a1" gives "a1:" for all time and "a1:2026-12" for a month.
  const key = agentId === null ? null : `${agentId}:${month}`;
  const known = key === null ? undefined : held[key];
  const query = month && `?month=${encodeURIComponent(month)}`;
  // The path is null while no row is open and also once the list is held, so opening a row again
  // needs no new request.
  const load = useServiceData<{ notContactedNumbers?: NotContactedNumber[] } | null, NotContactedNumber[]>(
    agentId === null || known ? null : `/call-compliance/agents/${encodeURIComponent(agentId)}/stats${query}`,
    { on401: 'refuse', accept: readNumbers },
  );
  // State is set while rendering, which React answers by rendering again at once. The check for a
  // known list ends this: after one round the key is held. An empty list is held too, since an
  // empty array is truthy.
  if (key !== null && !known && load.data) setHeld({ ...held, [key]: load.data });
  return { numbers: known ?? load.data, load };
}

function Numbers({ numbers, load }: ReturnType<typeof useNumbers>) {
  // Has to stay above the early returns, as React needs the same hooks in the same order at each
  // render.
  const scrollStop = useScrollStop('Numbers');
  if (load.error) return <FailedLoad loads={{ 'these numbers': load }} className="mb-2" />;
  if (!numbers) {
    return <LoadingLine className="pb-2" />;
  }
  // Comes after the check for missing numbers, so an empty answer is not taken for one that is
  // still loading.
  if (numbers.length === 0) return <p className="pb-2 text-slate-600">No not-contacted numbers.</p>;
  return (
    <div className="mb-2 rounded-lg bg-slate-50 px-3 py-2">
      <p className="mb-1 flex items-center justify-between gap-2">
        <span className="font-medium">
          {numbers.length} {numbers.length === 1 ? 'number' : 'numbers'}
        </span>
        <CopyButton small copy={copyText} text={() => numbers.map(({ phone }) => phone).join('\n')}>
          Copy all
        </CopyButton>
      </p>
      <div {...scrollStop} className="max-h-48 overflow-y-auto">
        <ul>
          {numbers.map(({ name, phone }, index) => (
            // The same number can stand there twice, and the list never changes.
            // biome-ignore lint/suspicious/noArrayIndexKey: see above.
            <li key={index} className="flex justify-between gap-2 py-0.5">
              <span className="min-w-0 break-words">{name || '—'}</span>
              <span className="tabular-nums">{phone}</span>
            </li>
          ))}
        </ul>
      </div>
    </div>
  );
}
