/*
 * Draws a titled list of request cards from `decided`, which can still hold a row that was just
 * decided, while `list` tells whether loading is under way or has failed. A failed first load
 * brings up the section with `NotLoaded` in it; once there is data, a later error doesn't replace
 * the cards.
 */
import { type ReactNode, useState } from 'react';
import { NotLoaded } from '#app/accounts/desk/not-loaded.tsx';
import type { DeskList } from '#app/accounts/desk/use-desk-list.ts';
import { FoldingCard } from '#app/foundation/ui/lists/folding-card.tsx';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { LatePlace } from '#app/foundation/ui/loading/late-place.tsx';
import type { DecidedRows } from '#app/foundation/ui/presses/use-decided-rows.ts';

type RequestSectionProps<Row extends { id: string }> = {
  title: string;
  /** In a sentence: "the cancellation requests". */
  what: string;
  list: DeskList<Row>;
  decided: DecidedRows<Row>;
  summary: (row: Row) => ReactNode;
  /**
   * Called for closed cards too, since its result is made before `FoldingCard` gets it.
   */
  children: (row: Row) => ReactNode;
};

/** Requests of sales agents, each a card that opens; one at a time. It is gone when there are none. */
export function RequestSection<Row extends { id: string; orderNo: string }>(props: RequestSectionProps<Row>) {
  const { title, what, list, decided, summary, children } = props;
  // One id for the whole section, so opening a card closes the one before, and pressing the open
  // card sets null. An id whose row has gone matches no card.
  const [openId, setOpenId] = useState<string | null>(null);
  const { rows } = decided;
  return (
    <LatePlace isComing={!list.data && !list.error}>
      {(rows.length > 0 || (!list.data && list.error)) && (
        <section className="flex flex-col gap-2">
          <h2 className="font-semibold text-base">{rows.length > 0 ? `${title} (${rows.length})` : title}</h2>
          {!list.data && <NotLoaded list={list} what={what} />}
          <ul className="flex flex-col gap-2">
            {rows.map((row) => (
              <Boundary key={row.id} what={row.orderNo} around={(note) => <li>{note}</li>}>
                {() => (
                  <FoldingCard
                    summary={summary(row)}
                    isOpen={row.id === openId}
                    onToggle={() => setOpenId(row.id === openId ? null : row.id)}
                    mark={decided.markOf(row.id)}
                  >
                    {children(row)}
                  </FoldingCard>
                )}
              </Boundary>
            ))}
          </ul>
        </section>
      )}
    </LatePlace>
  );
}
