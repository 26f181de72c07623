import { useState } from 'react';
import { useDeskLoad } from '#app/accounts/desk/use-desk-list.ts';
import { request } from '#app/foundation/service/request.ts';
import { indiaToday } from '#app/foundation/text/dates.ts';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { type CommissionAgent, type CommissionSheet, type MonthKey, readAgents, readSheet } from './records.ts';

/** One agent's month. */
export type SheetChoice = { agent: CommissionAgent; month: MonthKey };

export type Commission = ReturnType<typeof useCommission>;

type AgentList = { agents: CommissionAgent[] };

/** The sales agents, and the sheet of the one whose month is open. `isOpen` tells whether the tab is. */
export function useCommission(isOpen: boolean) {
  // That of the day on which the page was opened, also past midnight.
  const [currentMonth] = useState(() => indiaToday().slice(0, 7));
  const [choice, setChoice] = useListView<SheetChoice | null>('commission sheet', null);
  const [editions, setEditions] = useState<Record<string, number>>({});

  const list = useDeskLoad<AgentList>(`/cost-table/commission-summary?${monthQuery(currentMonth)}`, {
    accept: acceptAgents,
    area: 'Commission summary',
    isOpen,
  });
  const sheetPath = choice && commissionPath(choice);
  const sheet = useDeskLoad<CommissionSheet>(sheetPath, {
    accept: readSheet,
    area: 'Commission sheet',
    // It is still there when the tab is opened again.
    isOpen: true,
    key: [editions[sheetPath ?? '']],
  });

  const mark = (agent: CommissionAgent, months: 'verifiedMonths' | 'paidMonths', month: MonthKey, isIn: boolean) => ({
    ...agent,
    [months]: [...agent[months].filter((other) => other !== month), ...(isIn ? [month] : [])],
  });

  return {
    currentMonth,
    agents: { ...list, data: list.data?.agents },
    /** The open sheet's agent and month; null while the agents are shown. */
    choice,
    sheet,
    open: (agent: CommissionAgent, month: MonthKey) => setChoice({ agent, month }),
    close: () => setChoice(null),

    /** Drops a sheet as it was and loads it, if it is still the open one. */
    loadAnew: (changed: SheetChoice) =>
      setEditions((all) => ({ ...all, [commissionPath(changed)]: (all[commissionPath(changed)] ?? 0) + 1 })),

    markVerified: ({ agent, month }: SheetChoice, isIn: boolean) => {
      const markIn = (other: CommissionAgent) =>
        other.id === agent.id ? mark(other, 'verifiedMonths', month, isIn) : other;
      list.change((summary) => ({ agents: readAgents(summary).map(markIn) }));
      setChoice((current) => current && { ...current, agent: markIn(current.agent) });
    },
    /** The open sheet's own months show it when the agent is opened again. */
    markPaid: ({ agent, month }: SheetChoice, isIn: boolean) =>
      list.change((summary) => ({
        agents: readAgents(summary).map((other) =>
          other.id === agent.id ? mark(other, 'paidMonths', month, isIn) : other,
        ),
      })),

    /** What the desk says above its tabs. */
    failures: [list, { ...sheet, isOpen, tellsRefusal: true }],
  };
}

const acceptAgents = (summary: AgentList) => ({ agents: readAgents(summary) });

/** The path of a sheet, or of what is done with it: `commissionPath(choice, '/verify')`. */
export function commissionPath({ agent, month }: SheetChoice, action = ''): string {
  return `/cost-table/sales-agents/${encodeURIComponent(agent.id)}/commission${action}?${monthQuery(month)}`;
}

/** A sheet as it stands by now, whichever is open; undefined where it can't be read. */
export async function readStored(choice: SheetChoice): Promise<CommissionSheet | undefined> {
  const answer = await request<Partial<CommissionSheet> | null>(commissionPath(choice), { on401: 'refuse' });
  return answer.ok && answer.body ? readSheet(answer.body) : undefined;
}

/** "2026-05" as the service takes it. */
function monthQuery(key: MonthKey): string {
  const [year, month] = key.split('-').map(Number);
  return `year=${year}&month=${month}`;
}
