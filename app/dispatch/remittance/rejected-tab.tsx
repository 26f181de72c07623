/*
 * Lists rejected rows for reading, each with its AWB number, the reason and the collected amount,
 * or a text that suits the search when there are none.
 */
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { emptyText } from './rows/empty-text.ts';
import { RowList } from './rows/row-list.tsx';
import type { Rows } from './rows/use-rows.ts';
import { amountText } from './texts.ts';

/** The rows that were set aside, and why. */
export function RejectedTab({ rows, search }: { rows: Rows; search: string }) {
  // Each row has its own Boundary, whose note is wrapped in an li because a ul may hold no other
  // element for it. An empty review note falls back to "Rejected", as || also catches ''.
  return (
    <RowList rows={rows}>
      {(shown) =>
        shown.length === 0 ? (
          <p className="py-10 text-center text-slate-500">{emptyText(search, 'No rejected rows')}</p>
        ) : (
          <ul className="divide-y divide-slate-100 rounded-xl border border-slate-200 bg-white">
            {shown.map((row) => (
              <Boundary key={row.id} what={row.awbNumber} around={(note) => <li>{note}</li>}>
                <li className="flex flex-wrap items-baseline gap-x-4 gap-y-1 px-4 py-2.5 phone:px-3">
                  <span className="break-all font-medium">{row.awbNumber}</span>
                  <span className="min-w-0 flex-1 break-words text-slate-600">{row.reviewNote || 'Rejected'}</span>
                  <span className="tabular-nums">{amountText(row.collectableAmount)}</span>
                </li>
              </Boundary>
            ))}
          </ul>
        )
      }
    </RowList>
  );
}
