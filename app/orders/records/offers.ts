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
};
