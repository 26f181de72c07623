/*
 * Keeps the sample offers and works out the lines of an order under one of them. An offer acts in
 * one of two ways: it brings its own fixed lines, or it takes a percentage off lines that the
 * order already has. Pricing changes no record; it only answers with lines.
 */
import type { Offer } from '#app/business/orders/offers.ts';
import { findCoveringSlab } from '#app/catalog/cost-table/covering-slab.ts';
import type { OfferPriceLine } from '#app/orders/create/offers/apply-offer.ts';
import { round } from '#sandbox/business/business.ts';
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { findProduct } from '#sandbox/catalog/cost-table-samples.ts';
import { type Family, Refusal } from '#sandbox/service.ts';

/** An offer with what it does: a discount in percent on some products, or items that it adds. */
type SampleOffer = Offer & { percent?: number; productIds?: string[]; adds?: Omit<OfferPriceLine, 'unitPrice'>[] };

/**
 * A function rather than a constant, so each call builds fresh records. They get changed later,
 * when a new order counts its use of an offer.
 */
export const sampleOffers = (): SampleOffer[] => [
  {
    id: 'offer-cards',
    code: 'CARDS10',
    description: '10% off all visiting cards',
    offerType: 'DISCOUNT',
    percent: 10,
    productIds: ['product-4', 'product-5'],
  },
  {
    id: 'offer-envelopes',
    code: 'FREEENV',
    description: 'Buy 1,000 letterheads, get 100 envelopes free',
    offerType: 'FREE_ON_QTY',
    adds: [
      { productId: 'product-6', quantity: 1000, lineTotal: 2400 },
      { productId: 'product-7', quantity: 100, lineTotal: 0 },
    ],
  },
  {
    id: 'offer-starter',
    code: 'STARTER',
    description: 'Cards and letterheads for a new business',
    offerType: 'COMBO',
    adds: [
      { productId: 'product-4', quantity: 500, lineTotal: 900 },
      { productId: 'product-6', quantity: 1000, lineTotal: 1999 },
    ],
  },
];

/** Offers for whole orders, and what an order costs with one. */
export const offers: Family = (on, store) => {
  const records = store.use(sampleOffers);
  const products = store.use(sampleProducts);

  const discount = (percent: number, productIds: string[], items: OfferPriceLine[]): OfferPriceLine[] =>
    items.flatMap(({ productId, quantity }, sourceIndex) => {
      // A line outside the offer, or with a quantity that no slab covers, is dropped. The
      // sourceIndex therefore tells which line of the order a price belongs to.
      const slab = findCoveringSlab(findProduct(products, productId).rateSlabs, quantity);
      if (!productIds.includes(productId) || !slab) return [];
      // A rate is for a job of the slab's smallest quantity.
      const unitPrice = ((slab.rateAmount / slab.minQuantity) * (100 - percent)) / 100;
      // A slab of 900 for 500 pieces at 10 percent off gives 1.8 * 0.9 = 1.62 each, so 700 pieces
      // cost 1134. Only the total is rounded.
      return { sourceIndex, productId, quantity, unitPrice, lineTotal: round(unitPrice * quantity) };
    });

  on('GET', '/offers/available', () =>
    records.map(({ id, code, description, offerType }) => ({ id, code, description, offerType })),
  );

  on('POST', '/offers/:id/price', ({ params, body }) => {
    const offer = records.find(({ id }) => id === params.id);
    if (!offer) throw new Refusal(404, 'This offer has ended.');
    if (!Array.isArray(body?.items)) throw new Refusal(400, 'items must be a list');
    if (offer.adds) {
      // The total is fixed and the rate follows from it: 2400 for 1000 pieces is 2.4 each, and a
      // free line comes to 0. The items of the request play no part here.
      return { lines: offer.adds.map((line) => ({ ...line, unitPrice: line.lineTotal / line.quantity })) };
    }
    const lines = discount(offer.percent ?? 0, offer.productIds ?? [], body.items);
    if (lines.length === 0) throw new Refusal(422, `No line of this order is in the offer ${offer.code}.`);
    return { lines };
  });
};
