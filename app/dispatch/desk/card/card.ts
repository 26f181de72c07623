import type { DispatchType } from '#app/business/orders/vocabularies.ts';
import { type CourierForm, newCourierForm } from '#app/dispatch/desk/courier/courier-form.ts';
import { type HandOverForm, NO_HAND_OVER } from '#app/dispatch/desk/hand-over/hand-over.ts';
import { NO_TRANSPORT, type TransportForm } from '#app/dispatch/desk/transport/transport.ts';
import type { DispatchQueueOrder, ReadyItem } from '#app/dispatch/records/queue-orders.ts';

/** What is chosen and typed on the card of an order, for each way of sending. It outlives reloads of the queue. */
export type Card = {
  /** The ready items that don't leave yet. */
  heldBack: ReadonlySet<string>;
  /** Something of the order has left, and the queue that is shown doesn't know it yet. */
  isSent: boolean;
  dispatchType: DispatchType;
  courier: CourierForm;
  transport: TransportForm;
  handOver: HandOverForm;
};

/** By the ids of their orders. */
export type Cards = ReadonlyMap<string, Card>;

export function newCard({ dispatchType }: DispatchQueueOrder): Card {
  return {
    heldBack: new Set(),
    isSent: false,
    dispatchType: dispatchType ?? 'COURIER',
    courier: newCourierForm(),
    transport: NO_TRANSPORT,
    handOver: NO_HAND_OVER,
  };
}

/** The cards once a queue was loaded. All that is ready in it is chosen again; the rest stands as it was. */
export function cardsAfterLoad(cards: Cards, orders: readonly DispatchQueueOrder[]): Cards {
  const next = new Map(cards);
  for (const [id, card] of cards) {
    if (card.isSent || card.heldBack.size > 0) next.set(id, { ...card, heldBack: new Set(), isSent: false });
  }
  for (const order of orders) if (!next.has(order.id)) next.set(order.id, newCard(order));
  return next;
}

export function chosenItems({ readyItems }: DispatchQueueOrder, { heldBack }: Pick<Card, 'heldBack'>): ReadyItem[] {
  return readyItems.filter(({ id }) => !heldBack.has(id));
}

/** Kilos. */
export function weightOf(items: readonly ReadyItem[]): number {
  return items.reduce((sum, { weightKg }) => sum + weightKg, 0);
}
