import { indiaToday } from '#app/foundation/text/dates.ts';

/** An offer for a whole order. The service prices it. */
export type Offer = {
  id: string;
  code: string;
  description?: string | null;
  /** "DISCOUNT" lowers the prices of the order's items; every other kind adds items. */
  offerType: string;
};

/** A code that lowers the price of a single item. */
export type OfferCode = {
  id: string;
  code: string;
  description?: string | null;
  /** One of `OFFER_CODE_TYPES`. */
  offerType?: string | null;
  isActive: boolean;
  /** None means every product. */
  productIds?: string[] | null;
  /** Rupees, for the whole combo. */
  discountAmount?: number | null;
  /** For the accounts team. */
  notes?: string | null;
  /** Days such as "2027-01-31". Without a last day it never ends. */
  validFrom?: string | null;
  validTo?: string | null;
};

/** Offers and codes hold until the end of their last day in India. */
export function isExpired({ validTo }: Pick<OfferCode, 'validTo'>, today = indiaToday()): boolean {
  return Boolean(validTo) && String(validTo).slice(0, 10) < today;
}
