import type { Offer } from '#app/business/orders/offers.ts';
import type { OrderProduct } from '#app/business/products/products.ts';
import { addLines, type OrderEntryLine } from '#app/orders/create/lines/order-line.ts';

/** A line as the service priced it. */
export type OfferPriceLine = {
  /** For discounts: which of the sent lines it prices. */
  sourceIndex?: number | null;
  productId: string;
  quantity: number;
  unitPrice: number;
  lineTotal: number;
};

const isDiscount = (offer: Offer | null) => offer?.offerType === 'DISCOUNT';

/**
 * The person's own lines, without what the offer did. What a discount lowered stays at its price, and can be changed
 * again.
 */
export function withoutOffer(lines: readonly OrderEntryLine[], offer: Offer | null): OrderEntryLine[] {
  const own = isDiscount(offer)
    ? lines.map((line) => ({ ...line, fromOffer: false }))
    : lines.filter(({ fromOffer }) => !fromOffer);
  return own.length > 0 ? own : addLines([], [{}]);
}

/** The lines that the service can price. */
export function linesToPrice(lines: readonly OrderEntryLine[]): OrderEntryLine[] {
  return lines.filter(({ productId, quantity }) => productId && quantity > 0);
}

/** The lines as the offer leaves them. `lines` are the person's own, `prices` the service's for `linesToPrice`. */
export function withOffer(
  lines: readonly OrderEntryLine[],
  offer: Offer,
  prices: readonly OfferPriceLine[],
  products: ReadonlyMap<string, OrderProduct>,
): OrderEntryLine[] {
  if (isDiscount(offer)) {
    const priced = linesToPrice(lines);
    const byLine = new Map(prices.map((price) => [priced[price.sourceIndex ?? -1], price]));
    return lines.map((line) => {
      const price = byLine.get(line);
      if (!price) return line;
      const { unitPrice, lineTotal } = price;
      return { ...line, unitPrice, lineTotal, offerCodeId: '', fromOffer: true };
    });
  }
  const added = prices.map(({ productId, quantity, unitPrice, lineTotal }) => {
    const { sizeInches = '', gsm = 0, paperType = '', sides = 'SINGLE_SIDE' } = products.get(productId) ?? {};
    return { productId, quantity, unitPrice, lineTotal, sizeInches, gsm, paperType, sides, fromOffer: true };
  });
  return addLines(
    lines.filter((line) => !isUntouched(line)),
    added,
  );
}

/** Such as the first line of a new order: it gives way to what an offer adds. */
function isUntouched(line: OrderEntryLine): boolean {
  const { productId, categoryId, quantity, lineTotal, specialInstructions, customFields } = line;
  const texts = [productId, categoryId, specialInstructions, ...Object.values(customFields)];
  return quantity === 1 && !lineTotal && texts.every((text) => !text);
}
