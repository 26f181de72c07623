/*
 * Lays the columns of the board side by side and draws the orders of each as cards. `useCards` is
 * called once at the top and its result is handed to each column, which is what limits the board
 * to one open card. A card's toggle changes that shared state, and the column then renders
 * `PipeCardActions` inside the card whose key matches. Problems that belong to no open card are
 * shown above the columns.
 */
import { roleLabel } from '#app/foundation/session/session.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { ClosableNotice } from '#app/foundation/ui/closable-notice.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import type { PipeBoard, PipeColumn } from '#app/order-pipe/records/board.ts';
import type { Board } from '#app/order-pipe/use-board.ts';
import { lateText, shownText } from './card-texts.ts';
import { PipeCardActions } from './pipe-card-actions.tsx';
import { PipeOrderCard } from './pipe-order-card.tsx';
import { type Cards, keyOf, useCards } from './use-cards.ts';

/** Every order in the column where it stands, one of them open at a time. */
export function PipeBoardColumns(props: Board) {
  const { board } = props;
  const cards = useCards(props);
  // `loose` is a problem whose card isn't the open one, so the card itself can't show it. Closing
  // the notice calls `forget`, which clears the problem and leaves the open card as it is.
  const { loose, forget } = cards;
  return (
    <>
      {loose && (
        <ClosableNotice tone="error" onClose={forget}>
          #{loose.orderNumber}: {loose.text}
        </ClosableNotice>
      )}
      <div className="flex items-start gap-3 overflow-x-auto pb-3 max-sm:snap-x max-sm:snap-mandatory">
        {board.columns
          .filter(({ removed }) => removed !== true)
          .map((column) => (
            <Column key={column.key} column={column} board={board} cards={cards} />
          ))}
      </div>
    </>
  );
}

/**
 * Draws one column. The badge shows `count`, which may be larger than the number of cards that
 * were sent; the footer then says how many are here. A `count` of 9 with 3 cards gives "Showing 3
 * of 9".
 */
function Column({ column, board, cards }: { column: PipeColumn; board: PipeBoard; cards: Cards }) {
  const { key, label, count, description, ownerRole, lateAfterHours, isEnd, isCustom } = column;
  // Only `shown` is drawn, while the late badge and the footer go by all cards of the column.
  // `end` marks the bottom of the list and must stay after it, inside the box that scrolls.
  const { shown, end } = useGrowingList(column.cards, key);
  const late = lateText(column);
  // Parts that are missing, or a limit of 0 hours, are falsy and drop out, so the separator stands
  // only between two real texts.
  const about = [
    ownerRole && `Owner: ${roleLabel(ownerRole)}`,
    lateAfterHours && `Late after ${lateAfterHours}h`,
  ].filter(Boolean);
  return (
    <section
      aria-label={label}
      className={classNames(
        'flex w-72 shrink-0 flex-col rounded-xl border border-slate-300 bg-slate-100 max-sm:w-[85vw] max-sm:max-w-80 max-sm:snap-start',
        isCustom && 'border-dashed',
      )}
    >
      <header className="flex flex-col gap-0.5 px-3 py-2">
        <div className="flex items-center gap-2">
          <h2 className="min-w-0 flex-1 break-words font-semibold text-slate-900">{label}</h2>
          {late && <Badge tone="red">{late}</Badge>}
          <Badge tone={isEnd ? 'grey' : 'slate'}>{count}</Badge>
        </div>
        <p className="text-slate-600 text-xs">{description}</p>
        {about.length > 0 && <p className="text-slate-600 text-xs">{about.join(' · ')}</p>}
      </header>
      {column.cards.length === 0 ? (
        <p className="px-3 pb-3 text-slate-500">No orders here</p>
      ) : (
        <div className="max-h-[65vh] overflow-y-auto px-2 pt-0.5 pb-2">
          <ul className="flex flex-col gap-2">
            {shown.map((card) => {
              // The list item needs a key that is unique within its column, for which the order's
              // id is enough. The open and busy states are shared by the whole board and need the
              // column in the key as well.
              const cardKey = keyOf({ card, column });
              // The actions are mounted for the open card alone. Closing it unmounts them, and the
              // state they hold goes with them.
              const isOpen = cards.open === cardKey;
              return (
                <li key={card.id}>
                  <Boundary what={card.orderNumber}>
                    <PipeOrderCard
                      card={card}
                      col={column}
                      open={isOpen}
                      busy={cards.isBusy(cardKey)}
                      missing={card.missingFields?.length ?? 0}
                      onToggle={cards.toggle}
                    >
                      {isOpen && <PipeCardActions card={card} col={column} board={board} cards={cards} />}
                    </PipeOrderCard>
                  </Boundary>
                </li>
              );
            })}
          </ul>
          <div ref={end} />
        </div>
      )}
      {shownText(column) && <footer className="px-3 pb-2 text-slate-600 text-xs">{shownText(column)}</footer>}
    </section>
  );
}
