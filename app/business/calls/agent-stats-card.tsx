/*
 * Holds the chosen period and dates, turns them into a request path, and shows the answer as
 * blocks or as a table. While another path is loading, or after it has failed, the rows still held
 * stay in view but faded, because `shownPath` remembers which path they belong to. Once today's
 * figures are drawn, the card measures itself and reports its height to its parent.
 */
import { LoaderCircle, Phone } from 'lucide-react';
import { useEffect, useRef, useState } from 'react';
import { useCallCountRefresh } from '#app/foundation/native/use-call-count-refresh.ts';
import { loadProblem } from '#app/foundation/service/load-problem.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { indiaToday } from '#app/foundation/text/dates.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { DateInput } from '#app/foundation/ui/boxes/date-input.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { useMediaQuery } from '#app/foundation/ui/page/use-media-query.ts';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import { HANDHELD_QUERY } from '#app/foundation/widths.ts';
import {
  AGENT_STATS_PERIODS,
  type AgentStats,
  type AgentStatsPeriod,
  agentStatsPath,
  readAgentStats,
} from './agent-stats.ts';
import { AgentStatsBlocks } from './agent-stats-blocks.tsx';
import { AgentStatsTable } from './agent-stats-table.tsx';

/** Asks for the figures of a period, and shows them as the window has room. `onHeight` hears how high those of today are. */
export function AgentStatsCard({ onHeight }: { onHeight: (height: number) => void }) {
  const [period, setPeriod] = useState<AgentStatsPeriod>('today');
  // The dates are kept apart from the period, so switching to another period and back to "custom"
  // finds them as they were left.
  const [from, setFrom] = useState('');
  const [to, setTo] = useState('');
  const path = agentStatsPath(period, from, to);
  const stats = useServiceData<AgentStats>(path, {
    accept: readAgentStats,
    keepPrevious: true,
    remember: true,
    attempts: 2,
  });
  const { data, error, isReloading, isOutdated } = stats;
  useCallCountRefresh(stats.reload);
  const isHandheld = useMediaQuery(HANDHELD_QUERY);

  // The figures of another period stay, veiled, until those asked for have come.
  const [shownPath, setShownPath] = useState(path);
  // State is set while drawing, so React draws again at once, before the old veil can be seen. The
  // last test ends the loop, and the others keep a late, failed or missing answer from passing for
  // the one asked for.
  if (data && path && !isOutdated && !error && shownPath !== path) setShownPath(path);

  const card = useRef<HTMLElement>(null);
  // Figures kept from another period are outdated, so they don't count as today's and their height
  // isn't reported.
  const hasToday = data !== undefined && period === 'today' && !isOutdated && !error;
  // Runs after the rows are in the page, so the height includes them. It measures when `hasToday`
  // turns true, not at each reload, and expects a stable `onHeight`: a new function on each
  // drawing would measure and report again each time.
  useEffect(() => {
    if (hasToday && card.current) onHeight(card.current.offsetHeight);
  }, [hasToday, onHeight]);

  const choose = (chosen: AgentStatsPeriod) => {
    setPeriod(chosen);
    // Dates are filled in just when both are empty. With From already set and To empty, both stay
    // as they are.
    if (chosen !== 'custom' || from || to) return;
    // Choosing "custom" for the first time thus starts with a range of a single day, today in
    // India.
    setFrom(indiaToday());
    setTo(indiaToday());
  };
  // The fade waits 300 ms, so a quick answer replaces the figures without a flicker. The delay
  // belongs to the faded state alone, and the figures clear without waiting.
  const veil = classNames('transition-opacity', shownPath !== path && 'opacity-50 delay-300');
  const problem = loadProblem(error);
  // Both views take the same props, so one spread of `data` serves either. The capital letter
  // matters: JSX would read `rows` as an HTML tag.
  const Rows = isHandheld ? AgentStatsBlocks : AgentStatsTable;
  // After a failure the notice stands above any rows still held. The spinner and the "No agents"
  // line give way to it, as the notice shows by itself that a retry is running.
  return (
    <section ref={card} aria-label="Calls & Leads — by Agent" className="rounded-xl border border-slate-200 bg-white">
      <header className="flex flex-wrap items-center gap-x-3 gap-y-2 px-3 py-2">
        <h2 className="flex items-center gap-1.5 font-semibold text-slate-800">
          <Phone className="size-4 text-slate-500" aria-hidden />
          Calls & Leads — by Agent
        </h2>
        <MobileSelect
          ariaLabel="Period"
          value={period}
          options={AGENT_STATS_PERIODS}
          onChange={(value) => choose(value as AgentStatsPeriod)}
          className="field-box w-auto!"
        />
        {period === 'custom' && (
          <div className="flex flex-wrap items-center gap-2">
            <span className="w-38">
              <DateInput
                aria-label="From date"
                value={from}
                max={to || undefined}
                onChange={({ target }) => setFrom(target.value)}
                className="field-box"
              />
            </span>
            to
            <span className="w-38">
              <DateInput
                aria-label="To date"
                value={to}
                min={from || undefined}
                onChange={({ target }) => setTo(target.value)}
                className="field-box"
              />
            </span>
            {from && to && from > to && <span className="text-red-700">From must be on or before To</span>}
          </div>
        )}
        {isReloading && !error && (
          <LoaderCircle
            className="size-4 animate-spin text-slate-500 transition-opacity delay-300 starting:opacity-0"
            aria-label="Loading"
          />
        )}
        {data && (
          <span className={`ml-auto font-semibold text-slate-700 tabular-nums ${veil}`}>
            {formatNumber(data.totals.callsMade)} calls
          </span>
        )}
      </header>
      {problem && (
        <RetryNotice busy={isReloading} onRetry={stats.reload} className="mx-3 mb-3">
          Could not load call stats: {problem}
        </RetryNotice>
      )}
      {data?.agents.length === 0 && !error && <p className="px-3 pb-3 text-slate-600">No agents to show</p>}
      {data && data.agents.length > 0 && (
        <div className={veil}>
          <Rows {...data} />
        </div>
      )}
    </section>
  );
}
