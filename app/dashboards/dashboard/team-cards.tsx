/*
 * Draws three cards: a leaderboard of the sales agents, the work in production by category, and
 * the cycle times by category. The last two only lay out lists from the summary. The leaderboard
 * works from two sources, the agents of the summary and the sales loaded for a chosen month. Its
 * choice is kept in `useDashboard`, so picking a month here starts a load there, and the result
 * comes back through `leaderboard`.
 */
import { Trophy } from 'lucide-react';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Card, Nothing } from './card.tsx';
import { dashboardMonthOptions, formatDays, rankAgents } from './figures.ts';
import type { DashboardSummary } from './records.ts';
import type { useDashboard } from './use-dashboard.ts';

/**
 * The index is the place, counted from 0. Places after the third find no medal and show their
 * number: index 3 gives `4.`.
 */
const MEDALS = ['🥇', '🥈', '🥉'];

/**
 * Derived from what the hook returns, so that a change there shows up here when types are checked.
 * The import is for types only and brings in no code.
 */
type Leaderboard = ReturnType<typeof useDashboard>['leaderboard'];

/** Who sells most, and what the floor has in hand. */
export function TeamCards({ summary, leaderboard }: { summary: DashboardSummary; leaderboard: Leaderboard }) {
  return (
    <div className="grid gap-4 lg:grid-cols-3 phone:gap-3">
      <SalesLeaderboard agents={summary.agents} leaderboard={leaderboard} />
      <ProductionByCategory stages={summary.catStages} averages={summary.avgProd} />
      <CycleTimes times={summary.productionKpis?.categoryCycleTimes ?? []} />
    </div>
  );
}

/**
 * The agents come from the summary and the leaderboard's load has its own state, so either can be
 * there before the other.
 */
type SalesLeaderboardProps = { agents: DashboardSummary['agents']; leaderboard: Leaderboard };

function SalesLeaderboard({ agents, leaderboard: { choice, choose, load } }: SalesLeaderboardProps) {
  // The order of this result is the ranking that is shown: the position alone decides the medal,
  // the number and the highlight of the first row.
  const rows = rankAgents(agents, choice, load.data);
  // Covers a load that has nothing to show yet, and a change of month during which the earlier
  // rows still stand. In the second case the list stays and fades, after 300 ms, so that a quick
  // answer causes no flicker.
  const isWaiting = load.isLoading || load.isOutdated;
  // The failure is tested before the empty list, or a failed load could pass for a team without
  // agents. The empty list in turn has two meanings, and only when nothing is under way does it
  // say that there are no agents.
  return (
    <Card
      title="Sales Leaderboard"
      glyph={<Trophy className="size-4 text-amber-600" aria-hidden />}
      busy={isWaiting}
      aside={
        <>
          <MobileSelect
            ariaLabel="Month of the leaderboard"
            value={choice}
            options={dashboardMonthOptions()}
            onChange={choose}
            className="field-box w-auto!"
          />
          <span className="whitespace-nowrap">{rows.length} agents</span>
        </>
      }
    >
      {load.error ? (
        <FailedLoad loads={{ 'this month': load }} />
      ) : rows.length === 0 ? (
        <Nothing>{isWaiting ? 'Loading…' : 'No sales agents yet'}</Nothing>
      ) : (
        <ol
          className={classNames(
            'grid gap-1 transition-opacity 2xl:grid-cols-2',
            load.isOutdated && 'opacity-50 delay-300',
          )}
        >
          {rows.map(({ id, name, monthOrders, monthRevenue }, place) => (
            <li
              key={id}
              className={classNames(
                'flex min-w-0 items-center gap-2 rounded-lg px-2 py-1.5',
                place === 0 && 'bg-amber-50',
              )}
            >
              <span className="w-6 shrink-0 text-center text-slate-600">{MEDALS[place] ?? `${place + 1}.`}</span>
              <span className="min-w-0 flex-1">
                <span className="block break-words font-medium">{name}</span>
                <span className="text-slate-500 text-xs">{monthOrders ?? 0} orders</span>
              </span>
              <span className="font-semibold tabular-nums">{formatMoney(monthRevenue, 'up-to-two')}</span>
            </li>
          ))}
        </ol>
      )}
    </Card>
  );
}

type ProductionByCategoryProps = { stages: DashboardSummary['catStages']; averages: DashboardSummary['avgProd'] };

function ProductionByCategory({ stages, averages }: ProductionByCategoryProps) {
  // The two parts depend on separate lists: averages can stand below the message that nothing is
  // in production, and without averages their heading goes too. Both use the category as key, so
  // each list has to name a category only once.
  return (
    <Card title="Production by Category">
      {stages.length > 0 ? (
        <table className={TABLE}>
          <thead>
            <tr>
              <th>Category</th>
              <th className="amount">Print</th>
              <th className="amount">Process</th>
              <th className="amount">Ready</th>
            </tr>
          </thead>
          <tbody>
            {stages.map(({ category, printing, processing, readyForDispatch }) => (
              <tr key={category}>
                <td>{category}</td>
                <td className="amount">{formatNumber(printing, 0)}</td>
                <td className="amount">{formatNumber(processing, 0)}</td>
                <td className="amount">{formatNumber(readyForDispatch, 0)}</td>
              </tr>
            ))}
          </tbody>
        </table>
      ) : (
        <Nothing>No items in production</Nothing>
      )}
      {averages.length > 0 && (
        <>
          <h3 className="mt-3 mb-1 font-semibold text-slate-600 text-xs">Avg Production Time</h3>
          <dl>
            {averages.map(({ category, avgDays }) => (
              <div key={category} className="flex justify-between gap-2 py-0.5">
                <dt>{category}</dt>
                <dd className="tabular-nums">{avgDays}d avg</dd>
              </div>
            ))}
          </dl>
        </>
      )}
    </Card>
  );
}

/**
 * Takes off both optional layers. `TeamCards` puts `[]` in place of either, so the card gets a
 * list in any case and an empty one shows the message.
 */
type Times = NonNullable<NonNullable<DashboardSummary['productionKpis']>['categoryCycleTimes']>;

function CycleTimes({ times }: { times: Times }) {
  // Month and week share one column but are formatted separately, since one can be `null` while
  // the other has a figure.
  return (
    <Card title="Category Cycle Times">
      {times.length > 0 ? (
        <table className={TABLE}>
          <thead>
            <tr>
              <th>Category</th>
              <th className="amount">All</th>
              <th className="amount">mo / wk</th>
            </tr>
          </thead>
          <tbody>
            {times.map(({ category, avgDays, avgDaysMonth, avgDaysWeek }) => (
              <tr key={category}>
                <td>{category}</td>
                <td className="amount">{formatDays(avgDays)}</td>
                <td className="amount">
                  {formatDays(avgDaysMonth)} / {formatDays(avgDaysWeek)}
                </td>
              </tr>
            ))}
          </tbody>
        </table>
      ) : (
        <Nothing>No ready dispatch data yet</Nothing>
      )}
    </Card>
  );
}

/**
 * It can stand below the components that use it, because they read it when they render, and by
 * then the module has run to its end. The `!` makes these paddings important, so that they win
 * over those that `data-table` may set.
 */
const TABLE = 'data-table [&_td]:px-2! [&_td]:py-1.5! [&_th]:px-2!';
