/*
 * Holds the columns of the agent statistics and fits the service's answer to them. COLUMNS is the
 * single source: its keys give AgentStatsKey, the shape of AgentCounts and the fields that
 * readCounts picks from a row. agentStatsPath gives the path to ask, readAgentStats checks and
 * fills what comes back, and shareOfCalls words a count as a part of the calls.
 */
import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';

/**
 * AgentStatsPeriod is derived from these values, and agentStatsPath puts them into the query as
 * they stand; `custom` alone needs days with it.
 */
export const AGENT_STATS_PERIODS = [
  { value: 'today', label: 'Today' },
  { value: '7d', label: 'Last 7 days' },
  { value: 'month', label: 'This month' },
  { value: 'custom', label: 'Custom range' },
] as const;

export type AgentStatsPeriod = (typeof AGENT_STATS_PERIODS)[number]['value'];

type Column = {
  key: string;
  label: string;
  /** What the service counts. */
  title: string;
  /** Of the row's calls. */
  hasShare?: boolean;
  /** Of a value above 0. */
  look: string;
};

/**
 * `as const satisfies` checks each entry against Column and still keeps the keys as literals; with
 * a plain annotation AgentStatsKey would widen to string. The order here is the order of the
 * table's cells.
 */
const COLUMNS = [
  {
    key: 'callsMade',
    label: 'Calls',
    title: 'Calls made in the period (auto dialer + manual)',
    look: 'font-bold text-slate-900',
  },
  {
    key: 'autoDialerCalls',
    label: 'Auto',
    title: 'Calls made by the auto dialer',
    hasShare: true,
    look: 'text-slate-700',
  },
  {
    key: 'manualCalls',
    label: 'Manual',
    title:
      "Calls dialed by hand to leads, contacts and customers (app keypad or the phone's own dialer) and calls saved with Log call",
    hasShare: true,
    look: 'text-slate-700',
  },
  {
    key: 'connected',
    label: 'Connected',
    title: "Calls the customer picked up (auto dialer + CRM) — same as the Auto Dialer page's Connected",
    hasShare: true,
    look: 'font-semibold text-green-700',
  },
  {
    key: 'interested',
    label: 'Interested',
    title: 'Auto dialer: Interested',
    hasShare: true,
    look: 'text-green-700',
  },
  { key: 'callback', label: 'Callback', title: 'Auto dialer: Callback', hasShare: true, look: 'text-blue-700' },
  {
    key: 'notInterested',
    label: 'Not int.',
    title: 'Auto dialer: Not interested',
    hasShare: true,
    look: 'text-red-600',
  },
  { key: 'busy', label: 'Busy', title: 'Busy (auto dialer + CRM)', hasShare: true, look: 'text-amber-700' },
  {
    key: 'notAnswered',
    label: 'No ans.',
    title: 'Not answered (auto dialer + CRM)',
    hasShare: true,
    look: 'text-slate-600',
  },
  { key: 'wrongNumber', label: 'Wrong no.', title: 'Auto dialer: Wrong number', hasShare: true, look: 'text-red-900' },
  {
    key: 'answeredOther',
    label: 'Manual ans.',
    title: 'Manual / CRM calls answered, with no reply category (already included in Connected)',
    hasShare: true,
    look: 'text-slate-600',
  },
  {
    key: 'newLeads',
    label: 'New leads',
    title: 'Leads in NEW status right now (reserved leads not counted)',
    look: 'font-semibold text-indigo-700',
  },
  {
    key: 'pipeline',
    label: 'Pipeline',
    title: 'Contacted / Interested / Quoted right now',
    look: 'font-semibold text-blue-700',
  },
  {
    key: 'followUpsDue',
    label: 'Follow-ups',
    title: 'Customers with a follow-up due by end of today',
    look: 'font-semibold text-red-700',
  },
] as const satisfies readonly Column[];

export type AgentStatsKey = (typeof COLUMNS)[number]['key'];

/**
 * The same list, typed so that the optional `hasShare` can be read from each entry while `key`
 * stays narrow enough to index AgentCounts.
 */
export const AGENT_STATS_COLUMNS: readonly (Column & { key: AgentStatsKey })[] = COLUMNS;

/** What stands in large figures where there is no room for all columns. */
export const AGENT_STATS_HEADLINE_KEYS: readonly AgentStatsKey[] = [
  'callsMade',
  'connected',
  'interested',
  'followUpsDue',
];

/** A count that the service left out is null. */
export type AgentCounts = Record<AgentStatsKey, number | null>;

/** What one agent called in the period, and the leads that the agent holds right now. */
export type AgentCallStatsRow = AgentCounts & { agentId: string; agentName: string };

export type AgentStats = { agents: AgentCallStatsRow[]; totals: AgentCounts };

/**
 * Rebuilds the answer field by field, so that nothing beyond the two texts and the keys of COLUMNS
 * is carried over. The parameter's type is only what the service is expected to send, hence the
 * check and the readers.
 */
export function readAgentStats({ agents, totals }: AgentStats): AgentStats {
  // Without this, an answer of another shape could pass for a desk without agents. An empty array
  // gets through.
  if (!Array.isArray(agents)) throw new TypeError('The answer has no list of agents.');
  return {
    agents: readRecords(agents).map((row) => ({
      agentId: readText(row.agentId),
      agentName: readText(row.agentName),
      ...readCounts(row),
    })),
    totals: readCounts(totals),
  };
}

/**
 * Walks COLUMNS and not the row, so each key is present in the result even if the row is null or
 * lacks it. That is what makes the cast hold. An absent count becomes null, which stays distinct
 * from a counted 0.
 */
function readCounts(row: Partial<AgentCounts> | null | undefined): AgentCounts {
  return Object.fromEntries(COLUMNS.map(({ key }) => [key, readAmount(row?.[key])])) as AgentCounts;
}

/** "33%", or "<1%" for what is too little for a whole one; nothing without calls. */
export function shareOfCalls(value: number | null, calls: number | null): string {
  // Catches null and 0 on both sides, so the division below has no zero divisor.
  if (!value || !calls) return '';
  // A share that rounds to 0 is falsy and falls through to "<1": 1 of 250 is 0.4, so "<1%". 1 of 8
  // is 12.5, so "13%".
  return `${Math.round((value / calls) * 100) || '<1'}%`;
}

/** Where a period is asked for; null while its days aren't set, or stand the wrong way round. */
export function agentStatsPath(period: AgentStatsPeriod, from: string, to: string): string | null {
  // The days are ignored here, so values left over from a custom range do no harm.
  if (period !== 'custom') return `/dialer/agent-stats?period=${period}`;
  // Days written as YYYY-MM-DD sort as text in the order of the calendar. From 2027-01-02 to
  // 2027-01-01 gives null, while the same day twice is a range of one day.
  return from && to && from <= to ? `/dialer/agent-stats?${new URLSearchParams({ period, from, to })}` : null;
}
