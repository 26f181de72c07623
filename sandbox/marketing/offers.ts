/*
 * Keeps the offers and prices order lines with them. Creating, switching and deleting change the
 * stored list, while the price route only calculates and leaves the order and the offer as they
 * are. A discount reprices the lines it is given; the other two kinds ignore their content and
 * return lines of their own. Rate card prices come from the product's slab that covers the
 * quantity, and isOpen decides both what is listed as available and what can be priced.
 */
import { randomUUID } from 'node:crypto';
import { isExpired } from '#app/business/orders/offers.ts';
import { findCoveringSlab } from '#app/catalog/cost-table/covering-slab.ts';
import { addDays, indiaToday } from '#app/foundation/text/dates.ts';
import { type KeptOffer, OFFER_TYPES } from '#app/marketing/offers/records.ts';
import type { OfferPriceLine } from '#app/orders/create/offers/apply-offer.ts';
import { round } from '#sandbox/business/amounts.ts';
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { findProduct } from '#sandbox/catalog/cost-table-samples.ts';
import { type Family, Refusal } from '#sandbox/service.ts';

/** One of each kind, one that has ended, and one that is switched off. */
export const sampleOffers = (): KeptOffer[] => [
  {
    id: 'offer-cards',
    code: 'CARDS10',
    description: '10% off all visiting cards',
    offerType: 'DISCOUNT',
    isActive: true,
    usedOnLines: 3,
    discountMode: 'PERCENT',
    discountValue: 10,
    productIds: ['product-4', 'product-5'],
    notes: 'Agreed with accounts for three months',
    validFrom: addDays(indiaToday(), -32),
    validTo: addDays(indiaToday(), 58),
  },
  {
    id: 'offer-envelopes',
    code: 'FREEENV',
    description: 'Buy 1,000 letterheads, get 100 envelopes free',
    offerType: 'FREE_ON_QTY',
    isActive: true,
    usedOnLines: 0,
    buyProductId: 'product-6',
    buyQuantity: 1000,
    freeProductId: 'product-7',
    freeQuantity: 100,
  },
  {
    id: 'offer-starter',
    code: 'STARTER',
    description: 'Cards and letterheads for a new business',
    offerType: 'COMBO',
    isActive: true,
    usedOnLines: 0,
    comboItems: [
      { productId: 'product-4', quantity: 500, lineTotal: 900 },
      { productId: 'product-6', quantity: 1000, lineTotal: 1999 },
    ],
  },
  {
    id: 'offer-diwali',
    code: 'DIWALI100',
    description: '₹100 off everything for Diwali',
    offerType: 'DISCOUNT',
    isActive: true,
    usedOnLines: 0,
    discountMode: 'AMOUNT',
    discountValue: 100,
    productIds: [],
    validFrom: '2026-10-20',
    validTo: '2026-11-10',
  },
  {
    id: 'offer-summer',
    code: 'SUMMER5',
    description: '5% off, not decided yet',
    offerType: 'DISCOUNT',
    isActive: false,
    usedOnLines: 0,
    discountMode: 'PERCENT',
    discountValue: 5,
    productIds: [],
  },
];

const ADMINS_ONLY = { roles: ['ADMIN'] };

/** Offers for whole orders, and what an order costs with one. */
export const offers: Family = (on, store) => {
  const records = store.use(sampleOffers);
  const products = store.use(sampleProducts);

  const find = (id: string | undefined) => findOffer(records, id);

  /** At the rate card's price. A rate is for a job of the slab's smallest quantity. */
  const rateOf = (productId: string, quantity: number): number | null => {
    const slab = findCoveringSlab(findProduct(products, productId).rateSlabs, quantity);
    // A slab from 500 pieces at 900 gives 1.80 a piece, so 1,000 pieces in the same slab cost
    // 1,800. Without a covering slab there is no rate, and null says so.
    return slab ? slab.rateAmount / slab.minQuantity : null;
  };

  // Starts from the rate card and reads just the product and quantity of each item, so a price
  // sent along has no effect. sourceIndex is the place in the list received, which lets the caller
  // match the results although some lines may be left out.
  const discounted = (offer: KeptOffer, items: OfferPriceLine[]): OfferPriceLine[] =>
    items.flatMap(({ productId, quantity }, sourceIndex) => {
      const { discountMode, discountValue, productIds } = offer;
      const rate = rateOf(productId, quantity);
      // An offer without a product list, or with an empty one, applies to all products.
      const isMeant = !productIds?.length || productIds.includes(productId);
      if (!isMeant || rate === null) return [];
      const value = discountValue ?? 0;
      const full = rate * quantity;
      // 10 percent off 2,000 gives 1,800. A fixed amount comes off each line, not once per order:
      // 100 off two lines takes 200 in total. A line never falls below 0.
      const lineTotal = round(Math.max(0, discountMode === 'PERCENT' ? (full * (100 - value)) / 100 : full - value));
      return { sourceIndex, productId, quantity, unitPrice: lineTotal / quantity, lineTotal };
    });

  // A combo brings its own line totals. For free goods, the bought product is charged at the rate
  // card's price for the offer's quantity, and the free one at 0. Unit prices are left to the
  // price route, which divides total by quantity.
  const added = (offer: KeptOffer): Omit<OfferPriceLine, 'unitPrice'>[] => {
    if (offer.offerType === 'COMBO') return offer.comboItems ?? [];
    const { buyProductId, buyQuantity, freeProductId, freeQuantity } = offer;
    const [bought, free] = [buyProductId ?? '', freeProductId ?? ''];
    const quantity = buyQuantity ?? 0;
    return [
      { productId: bought, quantity, lineTotal: round((rateOf(bought, quantity) ?? 0) * quantity) },
      { productId: free, quantity: freeQuantity ?? 0, lineTotal: 0 },
    ];
  };

  on('GET', '/offers', () => records, ADMINS_ONLY);

  on(
    'POST',
    '/offers',
    ({ body }) => {
      // The fixed values come after the body, so a request can't choose its own id, start switched
      // off or claim earlier use.
      const offer: KeptOffer = { ...body, id: randomUUID(), isActive: true, usedOnLines: 0 };
      if (!offer.code || !offer.description) throw new Refusal(400, 'An offer needs a code and a text.');
      // Must come before the lookup of needed values below, which has an entry just for the known
      // kinds. hasOwn also turns away inherited names such as toString.
      if (!Object.hasOwn(OFFER_TYPES, offer.offerType)) throw new Refusal(400, 'There is no such kind of offer.');
      if (records.some(({ code }) => code === offer.code)) {
        throw new Refusal(409, `There is already an offer "${offer.code}".`);
      }
      const { offerType, comboItems, buyQuantity, freeQuantity, discountValue } = offer;
      // Each kind lists the values it can't do without. Zero counts as missing, so a discount of 0
      // or a combo item with quantity 0 is refused, as is a combo with no items.
      const needed = {
        DISCOUNT: [discountValue],
        FREE_ON_QTY: [offer.buyProductId, buyQuantity, offer.freeProductId, freeQuantity],
        COMBO: [comboItems?.length, ...(comboItems ?? []).flatMap(({ productId, quantity }) => [productId, quantity])],
      }[offerType as keyof typeof OFFER_TYPES];
      if (!needed.every(Boolean)) throw new Refusal(400, 'Fill in what the offer gives.');
      records.unshift(offer);
      return offer;
    },
    ADMINS_ONLY,
  );

  // Just the literal true switches an offer on; any other value, or none, switches it off.
  on(
    'PATCH',
    '/offers/:id/active',
    ({ params, body }) => Object.assign(find(params.id), { isActive: body?.isActive === true }),
    ADMINS_ONLY,
  );

  on(
    'DELETE',
    '/offers/:id',
    ({ params }) => {
      const offer = find(params.id);
      // An offer with lines counted against it has to stay on record, so it can be switched off
      // but not deleted.
      if (offer.usedOnLines) throw new Refusal(409, `${offer.code} is in orders. Deactivate it instead.`);
      records.splice(records.indexOf(offer), 1);
      return null;
    },
    ADMINS_ONLY,
  );

  // Carries no role limit, unlike the full list, and gives just the four fields needed to choose
  // an offer.
  on('GET', '/offers/available', () =>
    records.filter(isOpen).map(({ id, code, description, offerType }) => ({ id, code, description, offerType })),
  );

  on('POST', '/offers/:id/price', ({ params, body }) => {
    const offer = find(params.id);
    // Checked again here because an offer may end or be switched off after it was listed. One that
    // has not begun yet is refused as well.
    if (!isOpen(offer)) throw new Refusal(422, 'This offer has ended.');
    if (!Array.isArray(body?.items)) throw new Refusal(400, 'items must be a list');
    if (offer.offerType !== 'DISCOUNT') {
      return { lines: added(offer).map((line) => ({ ...line, unitPrice: line.lineTotal / line.quantity })) };
    }
    const lines = discounted(offer, body.items);
    if (lines.length === 0) throw new Refusal(422, `No line of this order is in the offer ${offer.code}.`);
    return { lines };
  });
};

export function findOffer(offers: readonly KeptOffer[], id: string | undefined): KeptOffer {
  const offer = offers.find((candidate) => candidate.id === id);
  if (!offer) throw new Refusal(404, 'This offer no longer exists.');
  return offer;
}

function isOpen(offer: KeptOffer): boolean {
  // Compares dates as text, which works because year-month-day strings sort by time. The first day
  // itself counts, and an offer without a start date has already begun.
  return offer.isActive && !isExpired(offer) && (offer.validFrom ?? '') <= indiaToday();
}
