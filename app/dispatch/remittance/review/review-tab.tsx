import { useState } from 'react';
import { emptyText } from '#app/dispatch/remittance/rows/empty-text.ts';
import { RowList } from '#app/dispatch/remittance/rows/row-list.tsx';
import type { Rows } from '#app/dispatch/remittance/rows/use-rows.ts';
import type { Overview } from '#app/dispatch/remittance/use-overview.ts';
import { Boundary } from '#app/foundation/ui/boundary.tsx';
import { ReviewCard } from './review-card.tsx';
import { useDecisions } from './use-decisions.ts';

type ReviewTabProps = { rows: Rows; overview: Overview; search: string };

/** The rows that wait for a person to find their order. */
export function ReviewTab({ rows, overview, search }: ReviewTabProps) {
  /** The row whose panel is open. */
  const [openId, setOpenId] = useState<string | null>(null);
  const decisions = useDecisions(rows, overview, (id) => setOpenId((open) => (open === id ? null : open)));
  return (
    <RowList rows={rows}>
      {(shown) =>
        shown.length === 0 ? (
          <p className="py-10 text-center text-slate-500">{emptyText(search, 'Nothing needs review 🎉')}</p>
        ) : (
          <ul className="flex flex-col gap-3">
            {shown.map((row) => (
              <Boundary key={row.id} what={row.awbNumber} around={(note) => <li>{note}</li>}>
                <ReviewCard
                  row={row}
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
