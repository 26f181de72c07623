/*
 * Lists saved calls as a table, or explains why there are none. It sorts and filters nothing: the
 * rows stand in the order they are given, and the time, score colour and grade badge come from
 * helpers shared with other call screens.
 */
import { CodeBadge } from '#app/foundation/ui/badge.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { CALL_GRADES, type SavedCall } from '../records.ts';
import { scoreLook } from '../score-look.ts';
import { callTime } from './call-history.ts';

/**
 * The isFiltered flag matters just for an empty list, where it tells "nothing matches" from
 * "nothing analysed yet".
 */
export function CallTable({ calls, isFiltered }: { calls: SavedCall[]; isFiltered: boolean }) {
  if (calls.length === 0) {
    return (
      <p className="rounded-xl border border-slate-200 bg-white p-6 text-center text-slate-600">
        {isFiltered ? 'No saved call matches these filters.' : 'No call has been analysed yet.'}
      </p>
    );
  }
  // Empty times and agent names show a dash. The score uses ?? instead of ||, so a score of 0 is
  // shown as 0 and just a missing one becomes a dash.
  return (
    <TableBox label="Calls">
      <table className="data-table mobile-stack">
        <thead>
          <tr>
            <th>Date</th>
            <th>Agent</th>
            <th>Customer</th>
            <th>Call Type</th>
            <th className="amount">Duration</th>
            <th className="amount">Score</th>
            <th>Grade</th>
          </tr>
        </thead>
        <tbody>
          {calls.map((call) => (
            <tr key={call.id}>
              <td>{callTime(call) || '—'}</td>
              <td>{call.agentName || '—'}</td>
              <td className="font-medium">{call.customerName}</td>
              <td>{call.callType}</td>
              <td className="amount">{call.duration}</td>
              <td className={`amount font-semibold ${scoreLook(call.overallScore).text}`}>
                {call.overallScore ?? '—'}
              </td>
              <td>
                <CodeBadge code={call.grade} table={CALL_GRADES} />
              </td>
            </tr>
          ))}
        </tbody>
      </table>
    </TableBox>
  );
}
