/*
 * Ranks the agents by their average call score. The ranking is loaded once for the page and
 * checked by readRanks, then drawn as a table in the order it arrives. Loading, failure and an
 * empty ranking each have their own display, so the table is drawn just when there are rows. The
 * same service path feeds the agent box of the history filter, so a change to readRanks reaches
 * both screens.
 */
import { Trophy } from 'lucide-react';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { useStackedTables } from '#app/foundation/ui/lists/use-stacked-tables.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { BackLink } from '../back-link.tsx';
import { type AgentRank, readRanks } from '../records.ts';
import { scoreLook } from '../score-look.ts';

export default function LeaderboardPage() {
  return (
    <DashboardShell>
      <Leaderboard />
    </DashboardShell>
  );
}

function Leaderboard() {
  useStackedTables();
  // The data stays undefined until a load succeeds, which is why the table below waits for it; an
  // empty list counts as data and brings up the "no call" text.
  const ranks = useServiceData('/call-analysis/leaderboard', { on401: 'refuse', accept: readRanks });
  return (
    <div className="flex flex-col gap-4 p-4 phone:gap-3 phone:p-3">
      <header>
        <BackLink />
        <div className="flex items-center justify-between gap-3">
          <div>
            <h1 className="font-semibold text-xl">Call Analysis Leaderboard</h1>
            <p className="text-slate-500 phone:text-xs">Agent rankings by average call quality score.</p>
          </div>
          <Trophy className="size-8 text-amber-500" aria-hidden />
        </div>
      </header>
      <FailedLoad loads={{ 'the ranking': ranks }} />
      {ranks.isLoading && <Loading />}
      {ranks.data && <RankTable ranks={ranks.data} />}
    </div>
  );
}

/**
 * The rank is the row's position plus one, so the first row is 1 and two agents with equal
 * averages still get different ranks. Sorting the rows here would change the ranks with them. The
 * agent's name is the row key, so a name should occur once.
 */
function RankTable({ ranks }: { ranks: AgentRank[] }) {
  if (ranks.length === 0) {
    return (
      <p className="rounded-xl border border-slate-200 bg-white p-6 text-center text-slate-600">
        No call has been analysed yet.
      </p>
    );
  }
  // An average of null shows a dash, while 0 is a real score and is formatted as a number. An
  // empty agent name gets a spoken label, so the row can still be recognised.
  return (
    <TableBox label="Ranking">
      <table className="data-table mobile-stack">
        <thead>
          <tr>
            <th>Agent</th>
            <th>Rank</th>
            <th className="amount">Calls</th>
            <th className="amount">Average score</th>
          </tr>
        </thead>
        <tbody>
          {ranks.map(({ agentName, calls, averageScore }, index) => (
            <tr key={agentName}>
              <td className="font-medium">{agentName || 'Without a name'}</td>
              <td>{index + 1}</td>
              <td className="amount">{formatNumber(calls)}</td>
              <td className={`amount font-semibold ${scoreLook(averageScore).text}`}>
                {averageScore === null ? '—' : formatNumber(averageScore, 1)}
              </td>
            </tr>
          ))}
        </tbody>
      </table>
    </TableBox>
  );
}
