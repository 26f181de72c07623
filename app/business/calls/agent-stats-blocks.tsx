/*
 * Shows call figures as one block for each agent, with the headline counts large and the rest in
 * small print below. The columns are split once, when the module loads, and both the heading row
 * and the blocks walk the same `HEADLINE` list, so labels and figures stay aligned. The totals
 * pass through the same row view as an agent, and are added when there is more than one agent.
 */
import { classNames } from '#app/foundation/ui/class-names.ts';
import { useScrollStop } from '#app/foundation/ui/page/use-scroll-stop.ts';
import {
  AGENT_STATS_COLUMNS,
  AGENT_STATS_HEADLINE_KEYS,
  type AgentCounts,
  type AgentStats,
  shareOfCalls,
} from './agent-stats.ts';

const HEADLINE = AGENT_STATS_COLUMNS.filter(({ key }) => AGENT_STATS_HEADLINE_KEYS.includes(key));
/**
 * The exact complement of `HEADLINE`: a column added to `AGENT_STATS_COLUMNS` turns up here unless
 * its key is also a headline key. Both lists keep the order of the columns, not that of the keys.
 */
const OTHERS = AGENT_STATS_COLUMNS.filter(({ key }) => !AGENT_STATS_HEADLINE_KEYS.includes(key));

/** The counts that matter most in large figures, and the others in a line under them: for phones and tablets. */
export function AgentStatsBlocks({ agents, totals }: AgentStats) {
  const scrollStop = useScrollStop('Calls by agent');
  // This box is a scroll container, so its heading sticks to the box and not to the page; hence
  // `--page-top` is set to zero inside it. The heading is hidden from screen readers because each
  // block repeats the labels in its own `dt`.
  return (
    <div {...scrollStop} className="overflow-y-auto border-slate-100 border-t [--page-top:0px] phone:max-h-36">
      <div
        aria-hidden
        className="layer-page sticky top-(--page-top) border-slate-100 border-b bg-slate-50 py-1.5 text-slate-600 text-xs"
      >
        <div className={GRID}>
          {HEADLINE.map(({ key, label }) => (
            <span key={key}>{label}</span>
          ))}
        </div>
      </div>
      {agents.map((agent) => (
        <AgentCallStatsRowView key={agent.agentId} name={agent.agentName || '—'} counts={agent} />
      ))}
      {agents.length > 1 && <AgentCallStatsRowView name="All agents" counts={totals} isTotal />}
    </div>
  );
}

/**
 * Shared by the heading and the blocks so that their columns line up. It has four columns, so a
 * fifth headline key would wrap onto a second row. It may stand below its first use, as it is read
 * when drawing, after the module has loaded.
 */
const GRID = 'grid max-w-140 grid-cols-4 gap-2 px-3';

type RowProps = { name: string; counts: AgentCounts; isTotal?: boolean };

function AgentCallStatsRowView({ name, counts, isTotal }: RowProps) {
  // A missing headline count is shown as 0, a missing small one as a dash.
  return (
    <section
      aria-label={name}
      className={classNames(
        'border-slate-100 border-b py-2 last:rounded-b-xl last:border-b-0',
        isTotal && 'bg-slate-50',
      )}
    >
      <h3 className="break-words px-3 font-semibold text-slate-800">{name}</h3>
      <dl className={GRID}>
        {HEADLINE.map(({ key, label }) => (
          <div key={key}>
            <dt className="sr-only">{label}</dt>
            <dd className="tabular-nums">
              <span className={classNames('font-bold text-xl', headlineLook(key, counts[key]))}>
                {counts[key] ?? 0}
              </span>
              {key === 'connected' && (
                <span className="ml-1 text-slate-500 text-xs">{shareOfCalls(counts.connected, counts.callsMade)}</span>
              )}
            </dd>
          </div>
        ))}
      </dl>
      <p className="flex flex-wrap gap-x-3 px-3 text-slate-600 text-xs tabular-nums">
        {OTHERS.map(({ key, label }) => (
          <span key={key}>
            {label} <span className="font-medium text-slate-800">{counts[key] ?? '–'}</span>
          </span>
        ))}
      </p>
    </section>
  );
}

function headlineLook(key: string, count: number | null): string {
  // Catches both null and 0, so a `followUpsDue` of 0 is grey and one of 3 is red, while 3 in
  // another column is dark.
  if (!count) return 'text-slate-400';
  return key === 'followUpsDue' ? 'text-red-700' : 'text-slate-900';
}
