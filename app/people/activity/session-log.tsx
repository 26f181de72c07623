/*
 * Draws the sessions of one report row as a scrolling table and, for the designated employee, sets
 * a heading above it and a list of page totals below. The table can grow: the list hook hands out
 * the rows to draw, and a ref for the empty element that follows the table inside the scrolling
 * box. The heading's count and sum are read from the user record, while the page totals are worked
 * out from the session list itself.
 */
import { CalendarDays } from 'lucide-react';
import { formatDate } from '#app/foundation/text/dates.ts';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { useScrollStop } from '#app/foundation/ui/page/use-scroll-stop.ts';
import { formatActiveDuration, pageOf, timePerPage } from './active-time.ts';
import type { ActivityUser } from './records.ts';
import { isDesignated } from './use-activity-report.ts';

/** The sessions of one user; of the designated employee also their sum, and her time on each page. */
export function SessionLog({ user }: { user: ActivityUser }) {
  const { sessions, sessionCount, totalActiveSeconds } = user;
  // `shown` feeds the table rows alone. Whether there are sessions at all, and the time per page,
  // are judged on the full `sessions`, so neither depends on how far the table has grown.
  const { shown, end } = useGrowingList(sessions, user.userId, 50);
  const scrollStop = useScrollStop('Sessions');
  // Decided once for both extra parts. The page list also needs at least one session, the heading
  // doesn't: without sessions it stands over the line that none are recorded.
  const isWrittenOut = isDesignated(user);
  // An empty result of `formatDate` becomes a dash, so a time that can't be written leaves a mark
  // and not a blank cell.
  const writeTime = (instant: string) => formatDate(instant, 'day month year time', 'device') || '-';
  return (
    <div className="flex flex-col gap-3 text-left">
      {isWrittenOut && (
        <h2 className="font-semibold">
          Soreli Varnay — Detailed Session Log{' '}
          <span className="font-normal text-slate-600">
            ({sessionCount} sessions · {formatActiveDuration(totalActiveSeconds)} total)
          </span>
        </h2>
      )}
      {sessions.length === 0 ? (
        <p className="text-slate-600">No sessions recorded.</p>
      ) : (
        <div {...scrollStop} className="max-h-96 overflow-auto rounded-lg border border-slate-200 bg-white">
          <table className="data-table whitespace-nowrap">
            <thead className="sticky top-0">
              <tr>
                <th>Page</th>
                <th>Started</th>
                <th>Last Active</th>
                <th className="amount">Duration</th>
              </tr>
            </thead>
            <tbody>
              {shown.map((session) => (
                <tr key={session.id}>
                  <td title={pageOf(session)} className="max-w-60 truncate font-mono text-xs">
                    {pageOf(session)}
                  </td>
                  <td>{writeTime(session.startedAt)}</td>
                  <td>{writeTime(session.lastPingAt)}</td>
                  <td className="amount">{formatActiveDuration(session.activeSeconds)}</td>
                </tr>
              ))}
            </tbody>
          </table>
          <div ref={end} />
        </div>
      )}
      {isWrittenOut && sessions.length > 0 && (
        <section>
          <h3 className="mb-1.5 flex items-center gap-1.5 font-medium">
            <CalendarDays className="size-4" aria-hidden /> Time Per Page
          </h3>
          <ul className="flex flex-wrap gap-1.5">
            {timePerPage(sessions).map(([page, seconds]) => (
              <li
                key={page}
                className="max-w-full truncate rounded-full border border-amber-200 bg-white px-2.5 py-0.5"
              >
                <span className="font-mono text-xs">{page}</span>{' '}
                <span className="font-medium">{formatActiveDuration(seconds)}</span>
              </li>
            ))}
          </ul>
        </section>
      )}
    </div>
  );
}
