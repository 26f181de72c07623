/*
 * Turns a request into a stored order that belongs to a known or a new customer. The offer and the
 * items are dealt with first, because finding the customer may already change or add a record, and
 * a bad item should be refused before that. Only then is the order built and put at the front of
 * the list, the use of the offer counted and the loyalty points redeemed. The points come last
 * since they need the finished order.
 */
import type { CreateOrderRequest, NewOrderItem } from '#app/business/orders/new-order.ts';
import { readProductionNote } from '#app/business/orders/production-notes.ts';
import { normalizePhone } from '#app/foundation/text/phones.ts';
import { sampleProductRules } from '#sandbox/admin/product-rules.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { addCustomer } from '#sandbox/business/new-customer.ts';
import { newItem, newOrder, nextOrderNo } from '#sandbox/business/new-order.ts';
import type { Business, StoredCustomer } from '#sandbox/business/records.ts';
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { findProduct, sampleSalesAgents } from '#sandbox/catalog/cost-table-samples.ts';
import { redeemForOrder } from '#sandbox/marketing/loyalty.ts';
import { findOffer, sampleOffers } from '#sandbox/marketing/offers.ts';
import { type Family, Refusal } from '#sandbox/service.ts';

/** New orders, also the free parcels. They wait for accounts. */
export const newOrders: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const products = store.use(sampleProducts);
  const agents = store.use(sampleSalesAgents);
  const rules = store.use(sampleProductRules);
  const offers = store.use(sampleOffers);

  const makeItem = (item: NewOrderItem) => {
    const { quantity, unitPrice, artworkNotes = '', productionNotes, customFields, offerCodeId = null } = item;
    // Written as negated comparisons so that a missing value is caught as well: undefined > 0 is
    // false, while undefined <= 0 would be false too and let it pass.
    if (!(quantity > 0) || !(unitPrice >= 0)) throw new Refusal(400, 'Every item needs a quantity and a rate.');
    // The variations travel inside the custom fields but are kept apart on the item; the rest are
    // stored as answers.
    const { variations, ...answers } = customFields ?? {};
    const product = findProduct(products, item.productId);
    if (!Number.isInteger(quantity)) throw new Refusal(400, `The quantity of ${product.name} must be a whole number.`);
    // A product without a rule has a least quantity of 0. With a rule of 100, an order for 50 is
    // refused and one for 100 goes through.
    const least = rules.find(({ productId }) => productId === item.productId)?.minQty ?? 0;
    if (quantity < least) throw new Refusal(400, `${product.name}: order at least ${least}.`);
    // The spreads at the end add their fields only when there is something to add. Without
    // production notes, size, gsm, paper and sides are not passed at all, rather than passed as
    // undefined.
    return newItem(product, {
      quantity,
      unitPrice,
      artworkNotes,
      offerCodeId,
      offerLocked: item.fromOffer === true,
      customFields: answers,
      ...(variations && { variations }),
      ...(productionNotes && {
        productionNotes,
        size: readProductionNote(productionNotes, 'Size'),
        gsm: Number(readProductionNote(productionNotes, 'GSM')),
        paper: readProductionNote(productionNotes, 'Paper'),
        sides: readProductionNote(productionNotes, 'Sides'),
      }),
    });
  };

  on('POST', '/orders', ({ body, user }): string => {
    const request: CreateOrderRequest = body ?? {};
    if (!request.leadSource) throw new Refusal(400, 'Tell where the customer came from.');
    if (!Array.isArray(request.items) || request.items.length === 0) {
      throw new Refusal(400, 'An order needs at least one item.');
    }
    const offer = request.offerId ? findOffer(offers, request.offerId) : null;
    const items = request.items.map(makeItem);
    const customer = customerOfOrder(business, request.customer ?? {});
    const order = newOrder(
      {
        orderNo: nextOrderNo(business),
        customerId: customer.id,
        items,
        salesAgentId: agents.some(({ id }) => id === user.id) ? user.id : null,
        notes: request.notes ?? '',
        leadSource: request.leadSource,
        courierChargeQuoted: request.advanceCourierCharge ?? null,
        isSample: request.isSample === true,
        isParcelBooking: request.isParcelBooking === true,
        parcelCourierCharge: request.courierCharge ?? null,
        parcelPaymentType: request.parcelPaymentType ?? null,
        customFields: request.customFields ?? {},
      },
      user,
    );
    business.orders.unshift(order);
    if (offer) {
      // Counts lines, not orders: with three items of which two came from the offer, a count of 4
      // becomes 6.
      offer.usedOnLines = (offer.usedOnLines ?? 0) + items.filter(({ offerLocked }) => offerLocked).length;
    }
    const points = request.requestedLoyaltyRedemption;
    if (points) redeemForOrder(store, order, points);
    return order.id;
  });
};

/** Whoever has the phone, under the name that is known; else somebody new. */
function customerOfOrder(business: Business, written: CreateOrderRequest['customer']): StoredCustomer {
  const { customers } = business;
  const { customerId, name = '', phone = '', ...details } = written;
  if (!name.trim() || phone.length !== 10) throw new Refusal(400, 'A customer needs a name and a 10-digit phone.');
  // The phone wins over the id, so an id that belongs to somebody else is ignored once the phone
  // is known. Stored phones are normalized for the comparison; the one in the request is compared
  // as it came.
  const known =
    customers.find((customer) => normalizePhone(customer.phone) === phone) ??
    customers.find(({ id }) => id === customerId);
  // Name, phone and id were taken out of the details above, so the known customer keeps the stored
  // ones and only the other fields are overwritten.
  if (known) return Object.assign(known, details);
  return addCustomer(business, { ...details, businessName: name.trim(), phone });
}
