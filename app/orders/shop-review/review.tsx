/*
 * Puts together the whole review of one order and holds what its parts share. The decisions are
 * kept here, so that the line table and the decision card edit the same object that the buttons
 * later send. Sending gets the order and the reload callback, and its busy state also goes to the
 * hook that watches over the surrounding element.
 */
import { getStoredUser } from '#app/foundation/session/session.ts';
import { useBrowserValue } from '#app/foundation/ui/page/use-browser-value.ts';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import { CustomerCards } from './customer-cards.tsx';
import { DecisionButtons } from './decision-buttons.tsx';
import { DecisionCard } from './decision-card.tsx';
import { LineTable, type ProductsLoad } from './line-table.tsx';
import type { ShopifyInboxOrder } from './records.ts';
import { ReviewHeader } from './review-header.tsx';
import { StatusBanners } from './status-banners.tsx';
import { TotalsCard } from './totals-card.tsx';
import { useDecisions } from './use-decisions.ts';
import { useSendDecision } from './use-send-decision.ts';

type ReviewProps = {
  order: ShopifyInboxOrder;
  products: ProductsLoad;
  /** Loads the order as it is after its approval or rejection. */
  onDecided: () => Promise<ShopifyInboxOrder | undefined>;
};

/** An order of the shop, and all that is decided before it becomes one of ours. */
export function Review({ order, products, onDecided }: ReviewProps) {
  const mayDecide = useMayDecide();
  // Narrower than mayDecide: a cancelled order can still be rejected through the buttons, but its
  // fields stay locked.
  const isEditable = mayDecide && order.status === 'NEW';
  const decisions = useDecisions(order);
  const sending = useSendDecision(order, onDecided);
  const area = useRestWhileSending<HTMLDivElement>(sending.isBusy);
  return (
    <div ref={area} className="flex flex-col gap-3">
      <ReviewHeader order={order} />
      <StatusBanners order={order} />
      <CustomerCards order={order} />
      <LineTable
        lines={order.lines}
        genericProductId={order.genericProductId}
        {...{ products, decisions, isEditable }}
      />
      <div className="grid items-start gap-3 lg:grid-cols-2">
        <TotalsCard order={order} />
        <DecisionCard order={order} decisions={decisions} isEditable={isEditable} />
      </div>
      <DecisionButtons status={order.status} {...{ mayDecide, decisions, sending }} />
    </div>
  );
}

/**
 * Without a stored user or role the text is '', which is in neither place of the list, so the
 * answer is false. The same false is the fallback passed to useBrowserValue.
 */
function useMayDecide(): boolean {
  return useBrowserValue(() => ['ADMIN', 'ACCOUNTS'].includes(getStoredUser()?.role ?? ''), false);
}
