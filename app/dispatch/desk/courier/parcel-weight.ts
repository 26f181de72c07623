import { isSameWeight } from '#app/business/parcels/courier-rates.ts';
import { type Card, chosenItems, weightOf } from '#app/dispatch/desk/card/card.ts';
import type { DispatchQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import { readNumber } from '#app/foundation/ui/boxes/number-input.tsx';
import { boxesInUse, totalBoxWeight } from './package-boxes.ts';

/** What the parcel on a card weighs, in kilos: as its boxes do, else as typed, else as its items. */
export function parcelWeight(order: DispatchQueueOrder, card: Card): number {
  const { isMultiBox, boxes } = card.courier;
  const own = weightOf(chosenItems(order, card));
  return isMultiBox ? totalBoxWeight(boxesInUse(boxes, own)) : (typedWeight(card) ?? own);
}

/** Couriers weigh nothing below 0. */
export function typedWeight({ courier }: Card): number | undefined {
  const weight = readNumber(courier.weight) ?? 0;
  return weight > 0 ? weight : undefined;
}

/** Whether the quotes on a card are for a parcel of another weight. */
export function hasOldQuotes(order: DispatchQueueOrder, card: Card): boolean {
  const { quotes } = card.courier;
  return quotes !== null && !isSameWeight(quotes.weightKg, parcelWeight(order, card));
}
