/*
 * Lists the rows that need review, one card each, and keeps which card is open. The loaded rows
 * pass through useDecidedRows, whose keep goes on to useDecisions; an accepted decision calls it,
 * and the cards are drawn from what that hook returns.
 */
import { useState } from 'react';
import type { RemittanceRecord } from '#app/dispatch/remittance/records.ts';
import { emptyText } from '#app/dispatch/remittance/rows/empty-text.ts';
import { RowList } from '#app/dispatch/remittance/rows/row-list.tsx';
import type { Rows } from '#app/dispatch/remittance/rows/use-rows.ts';
import type { Overview } from '#app/dispatch/remittance/use-overview.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { useDecidedRows } from '#app/foundation/ui/presses/use-decided-rows.ts';
import { ReviewCard } from './review-card.tsx';
import { useDecisions } from './use-decisions.ts';

/**
 * One shared array, so that the hook below gets the same reference on each render while there is
 * no data.
 */
const NONE: readonly RemittanceRecord[] = [];

type ReviewTabProps = { rows: Rows; overview: Overview; search: string };

/** The rows that wait for a person to find their order. */
export function ReviewTab({ rows, overview, search }: ReviewTabProps) {
  /** The row whose panel is open. */
  const [openId, setOpenId] = useState<string | null>(null);
  // Has to come before useDecisions, which needs its keep.
  const decided = useDecidedRows(rows.data ?? NONE);
  const decisions = useDecisions(rows, overview, decided.keep);
  // RowList judges loading and errors by the loaded rows, but the function ignores the rows it is
  // handed and draws decided.rows.
  return (
    <RowList rows={rows}>
      {() =>
        decided.rows.length === 0 ? (
          <p className="py-10 text-center text-slate-500">{emptyText(search, 'Nothing needs review 🎉')}</p>
        ) : (
          <ul className="flex flex-col gap-3">
            {decided.rows.map((row) => (
              <Boundary key={row.id} what={row.awbNumber} around={(note) => <li>{note}</li>}>
                <ReviewCard
                  row={row}
                  mark={decided.markOf(row.id)}
                  decisions={decisions}
                  isOpen={row.id === openId}
                  onToggle={() => setOpenId(row.id === openId ? null : row.id)}
                />
              </Boundary>
            ))}
          </ul>
        )
      }
    </RowList>
  );
}
