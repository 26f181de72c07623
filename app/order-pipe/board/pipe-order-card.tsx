/*
 * Draws an order as a card whose summary is one large button, with the actions below it while it
 * is open. It holds no data of its own: the column says whether it is open, busy or short of
 * answers, and a press only reports the card's key through `onToggle`. The component is memoized,
 * so a closed card whose props are unchanged isn't drawn again when another one opens.
 */
import { memo, type ReactNode } from 'react';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { useFocusAfter } from '#app/foundation/ui/windows/focus-back.ts';
import type { PipeCard, PipeColumn } from '#app/order-pipe/records/board.ts';
import { decisionText, timeText } from './card-texts.ts';
import { type CardKey, keyOf } from './use-cards.ts';

/** The system stages in which the floor works. */
const ITEMS_READY_STAGES: readonly string[] = ['APPROVED', 'IN_PRODUCTION'];

type PipeOrderCardProps = {
  card: PipeCard;
  /**
   * Its key goes into the card's key, `systemKey` decides about the count of items, and `isEnd`
   * chooses between a waiting time and a date.
   */
  col: PipeColumn;
  open: boolean;
  /** Something is on its way for the order. */
  busy: boolean;
  /** How many required answers it still wants. */
  missing: number;
  /**
   * Takes the key as an argument so that one unchanging function can serve all cards. A new
   * closure for each card would make `memo` useless.
   */
  onToggle: (key: CardKey) => void;
  /** What can be done with it, while it is open. */
  children: ReactNode;
};

/** One order in one column. */
export const PipeOrderCard = memo(function PipeOrderCard(props: PipeOrderCardProps) {
  // A closed card receives `false` as its children, which compares equal between renders. The open
  // one receives a new element each time and is therefore redrawn with its column.
  const { card, col, open, busy, missing, onToggle, children } = props;
  const { orderNumber, customerName, grandTotal, decision, isLate, itemsReady, itemsTotal } = card;
  const summary = useFocusAfter(open);
  // Asks for the system stage and not the column's own key, so another column with the same
  // `systemKey` shows the count too. An order with 2 of 5 items ready reads "2/5 items ready";
  // with no items at all the badge is left out.
  const hasItems = ITEMS_READY_STAGES.includes(col.systemKey) && itemsTotal > 0;
  // Only a closed card fades while busy, and after 300 ms, so that a quick answer causes no
  // flicker; an open one stays readable. The children follow the button instead of standing in it,
  // because a button may not contain other controls. A total of null hides the price, but a total
  // of 0 is shown.
  return (
    <article
      aria-busy={busy || undefined}
      className={classNames(
        'scroll-mt-(--page-top) scroll-mb-(--page-bottom) rounded-lg border bg-white transition-opacity',
        isLate ? 'border-red-500 ring-1 ring-red-500' : 'border-slate-200',
        busy && !open && 'opacity-60 delay-300',
      )}
    >
      <button
        ref={summary}
        type="button"
        aria-expanded={open}
        onClick={() => onToggle(keyOf({ card, column: col }))}
        className="flex w-full flex-col gap-1 rounded-lg px-3 py-2 text-left hover:bg-slate-50"
      >
        <span className="flex items-baseline justify-between gap-2">
          <strong className="min-w-0 break-words font-semibold text-slate-900">#{orderNumber}</strong>
          {grandTotal !== null && (
            <span className="shrink-0 text-slate-700 tabular-nums">{formatMoney(grandTotal, 'up-to-two')}</span>
          )}
        </span>
        <span title={customerName} className="w-full truncate text-slate-700">
          {customerName}
        </span>
        {decision && (
          <span
            className={classNames(
              'break-words text-xs',
              decision.kind === 'SENT_BACK' ? 'font-semibold text-amber-800' : 'text-green-800',
            )}
          >
            {decisionText(decision)}
          </span>
        )}
        <span className="flex items-end justify-between gap-2">
          <span className="flex min-w-0 flex-wrap gap-1">
            {card.isTest && <Badge>TEST</Badge>}
            {card.isSample && <Badge tone="violet">SAMPLE</Badge>}
            {card.isParcelBooking && <Badge tone="sky">PARCEL</Badge>}
            {card.isPartial && <Badge tone="teal">PARTIAL</Badge>}
            {isLate && <Badge tone="red">LATE</Badge>}
            {missing > 0 && <Badge tone="amber">{missing} to fill</Badge>}
            {hasItems && (
              <Badge>
                {itemsReady}/{itemsTotal} items ready
              </Badge>
            )}
          </span>
          <span
            title={`Ordered ${formatDate(card.orderDate, 'date', 'device')}`}
            className={classNames('shrink-0 text-xs', isLate ? 'font-semibold text-red-700' : 'text-slate-600')}
          >
            {timeText(card, col, Date.now())}
          </span>
        </span>
      </button>
      {children}
    </article>
  );
});
