import { readAmount } from '#app/foundation/service/read-fields.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { comboPrice } from './offer-draft.ts';
import type { KeptOffer } from './records.ts';

export const rupees = (amount: number | null | undefined) => formatMoney(amount, 'up-to-two');

/** What an offer does, in a sentence. */
export function offerSummary(offer: KeptOffer, nameOf: (productId: string | null | undefined) => string): string {
  const { discountMode, discountValue, productIds } = offer;
  if (offer.offerType === 'FREE_ON_QTY') {
    const { buyQuantity, buyProductId, freeQuantity, freeProductId } = offer;
    return `Buy ${buyQuantity ?? 0} × ${nameOf(buyProductId)} → ${freeQuantity ?? 0} × ${nameOf(freeProductId)} free`;
  }
  if (offer.offerType === 'COMBO') {
    const items = offer.comboItems ?? [];
    const texts = items.map(
      ({ productId, quantity, lineTotal }) => `${quantity} × ${nameOf(productId)} (${rupees(lineTotal)})`,
    );
    return `${texts.join(' + ')} = ${rupees(comboPrice(items))}`;
  }
  const discount =
    discountMode === 'PERCENT' ? `${readAmount(discountValue) ?? 0}% off` : `${rupees(discountValue)} off each line`;
  const products = productIds?.length ? productIds.map(nameOf).join(', ') : 'all products';
  return `${discount} the rate-card price — ${products}`;
}
