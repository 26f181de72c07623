/*
 * Sends the products and quantities of the entry lines to the service for one offer, and returns
 * the priced lines, or a text where the request fails.
 */
import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { request } from '#app/foundation/service/request.ts';
import type { OrderEntryLine } from '#app/orders/create/lines/order-line.ts';
import { linesToPrice, type OfferPriceLine } from './apply-offer.ts';

/** What the service makes of the lines with an offer; a text is why it doesn't. */
export async function priceOffer(
  offerId: string,
  lines: readonly OrderEntryLine[],
): Promise<OfferPriceLine[] | string> {
  // Only these two fields go out, so prices typed in the lines have no say in the answer.
  const items = linesToPrice(lines).map(({ productId, quantity }) => ({ productId, quantity }));
  const answer = await request<{ lines?: OfferPriceLine[] } | null>(`/offers/${encodeURIComponent(offerId)}/price`, {
    json: { items },
    isForAnswer: true,
    on401: 'refuse',
  });
  if (!answer.ok) return answer.message || 'Could not apply this offer';
  // A missing quantity or price becomes 0, but sourceIndex gets no such fallback: a 0 there would
  // pass for a real index.
  return readRecords(answer.body?.lines).map(({ sourceIndex, productId, quantity, unitPrice, lineTotal }) => ({
    sourceIndex: readAmount(sourceIndex),
    productId: readText(productId),
    quantity: readAmount(quantity) ?? 0,
    unitPrice: readAmount(unitPrice) ?? 0,
    lineTotal: readAmount(lineTotal) ?? 0,
  }));
}
