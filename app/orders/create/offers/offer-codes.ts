import { isExpired, type Offer, type OfferCode } from '#app/business/orders/offers.ts';
import { OFFER_CODE_TYPES } from '#app/business/orders/vocabularies.ts';
import { readText } from '#app/foundation/service/read-fields.ts';
import { indiaToday } from '#app/foundation/text/dates.ts';
import type { OrderEntryLine } from '#app/orders/create/lines/order-line.ts';

/** Whether new orders may use a code: from its first day to its last. */
export function isOffered({ isActive, offerType, validFrom, validTo }: OfferCode): boolean {
  if (isExpired({ validTo }) || String(validFrom ?? '').slice(0, 10) > indiaToday()) return false;
  return isActive === true && OFFER_CODE_TYPES.some(({ value }) => value === (offerType || 'FREE_ITEM'));
}

/** The codes for the line's product. A line of the order's offer takes none. */
export function codesFor({ productId, fromOffer }: OrderEntryLine, codes: readonly OfferCode[]): OfferCode[] {
  if (fromOffer) return [];
  return codes.filter(({ productIds }) => !productIds?.length || productIds.includes(productId));
}

/** What stands on the line; a code that was for another product doesn't count. */
export function codeOf(line: OrderEntryLine, codes: readonly OfferCode[]): OfferCode | undefined {
  return codesFor(line, codes).find(({ id }) => id === line.offerCodeId);
}

/** What an offer and a code have in common, as their types say. */
export function readOffer({ id, code, description, offerType }: Offer | OfferCode): Offer {
  return { id: readText(id), code: readText(code), description: readText(description), offerType: readText(offerType) };
}

/** "NEWYEAR — Free stickers", or only the code. */
export function offerText({ code, description }: Pick<OfferCode, 'code' | 'description'>): string {
  return description ? `${code} — ${description}` : code;
}
