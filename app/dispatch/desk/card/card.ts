import type { DispatchType } from '#app/business/orders/vocabularies.ts';
import { type CourierForm, newCourierForm } from '#app/dispatch/desk/courier/courier-form.ts';
import { type HandOverForm, NO_HAND_OVER } from '#app/dispatch/desk/hand-over/hand-over.ts';
import { NO_TRANSPORT, type TransportForm } from '#app/dispatch/desk/transport/transport.ts';
import type { DispatchQueueOrder, ReadyItem } from '#app/dispatch/records/queue-orders.ts';

/** What is chosen and typed on the card of an order, for each way of sending. It outlives reloads of the queue. */
export type Card = {
  /** The ready items that don't leave yet, each with how often the queue had been asked for by then. */
  heldBack: ReadonlyMap<string, number>;
  /** Something of the order has left, and the queue that is shown doesn't know it yet. */
  isSent: boolean;
  dispatchType: DispatchType;
  courier: CourierForm;
  transport: TransportForm;
  handOver: HandOverForm;
  /** What of the typed texts the service has: see `textsOn`. */
  sentTexts: string;
};

/** By the ids of their orders. */
export type Cards = ReadonlyMap<string, Card>;

export function newCard({ dispatchType }: DispatchQueueOrder): Card {
  const forms = { courier: newCourierForm(), transport: NO_TRANSPORT, handOver: NO_HAND_OVER };
  return {
    heldBack: new Map(),
    isSent: false,
    dispatchType: dispatchType ?? 'COURIER',
    ...forms,
    sentTexts: textsOn(forms),
  };
}

/** All that is typed on a card, to be compared. Quotes are soon asked for again, and what is only chosen is soon chosen. */
export function textsOn({ courier, transport, handOver }: Pick<Card, 'courier' | 'transport' | 'handOver'>): string {
  const { weight, pickupName, pickupPincode, boxes, otherAddress, cod, documents } = courier;
  const { transportChargesType: _, ...lorry } = transport;
  const sizes = boxes.filter(({ isTyped }) => isTyped);
  const { ewayBillNumber, invoicePdf, ewayBillPdf } = documents;
  const papers = [ewayBillNumber, invoicePdf?.fileName, ewayBillPdf?.fileName];
  return JSON.stringify([lorry, handOver, weight, pickupName, pickupPincode, sizes, otherAddress, cod, papers]);
}

/**
 * The cards once a queue was loaded. All that is ready in it is chosen again, except what was held back from the load
 * `choiceFrom` on, as while it was on its way; the rest stands as it was.
 */
export function cardsAfterLoad(cards: Cards, orders: readonly DispatchQueueOrder[], choiceFrom: number): Cards {
  const next = new Map(cards);
  for (const [id, card] of cards) {
    const heldBack = new Map([...card.heldBack].filter(([, since]) => since >= choiceFrom));
    if (card.isSent || card.heldBack.size > heldBack.size) next.set(id, { ...card, heldBack, isSent: false });
  }
  for (const order of orders) if (!next.has(order.id)) next.set(order.id, newCard(order));
  return next;
}

export function chosenItems({ readyItems }: DispatchQueueOrder, { heldBack }: Pick<Card, 'heldBack'>): ReadyItem[] {
  return readyItems.filter(({ id }) => !heldBack.has(id));
}

/** Holds back these items and no others. Those that were held back already stay so as they were. */
export function holdBack(card: Card, itemIds: readonly string[], loads: number): Pick<Card, 'heldBack'> {
  return { heldBack: new Map(itemIds.map((id) => [id, card.heldBack.get(id) ?? loads])) };
}

/** Kilos. */
export function weightOf(items: readonly ReadyItem[]): number {
  return items.reduce((sum, { weightKg }) => sum + weightKg, 0);
}
