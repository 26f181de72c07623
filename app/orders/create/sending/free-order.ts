import type { OfferCode } from '#app/business/orders/offers.ts';
import { orderTotal } from '#app/orders/create/lines/order-line.ts';
import { codeOf } from '#app/orders/create/offers/offer-codes.ts';
import type { OrderEntry } from '#app/orders/create/order-entry.ts';

/**
 * Whether an order costs nothing although nobody gave it away: its rates are missing, and accounts would see it as paid.
 * Sample kits are free, and so is what an offer or a code gives.
 */
export function isFreeUnmeant({ isSample, lines }: OrderEntry, codes: readonly OfferCode[]): boolean {
  if (isSample || orderTotal(lines) > 0) return false;
  return lines.some((line) => !line.fromOffer && !codeOf(line, codes));
}
