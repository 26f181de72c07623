import { customerBody } from '#app/business/customers/customers.ts';
import type { CreateOrderRequest, NewOrderItem } from '#app/business/orders/new-order.ts';
import type { OfferCode } from '#app/business/orders/offers.ts';
import { writeProductionNotes } from '#app/business/orders/production-notes.ts';
import { readNumber } from '#app/foundation/ui/boxes/number-input.tsx';
import { leadSourceCode } from '#app/orders/create/details/lead-source.ts';
import type { Catalogue } from '#app/orders/create/lines/catalogue.ts';
import { variationsOf } from '#app/orders/create/lines/line-variation.ts';
import type { OrderEntryLine } from '#app/orders/create/lines/order-line.ts';
import { codeOf } from '#app/orders/create/offers/offer-codes.ts';
import type { OrderEntry } from '#app/orders/create/order-entry.ts';

export type BodyContext = {
  catalogue: Catalogue;
  offerCodes: readonly OfferCode[];
  /** The loyalty points that may be redeemed of those typed. */
  redemption: number;
};

/** The order as the service takes it: what is empty or 0 is left out. */
export function orderBody(order: OrderEntry, { catalogue, offerCodes, redemption }: BodyContext): CreateOrderRequest {
  const { offer } = order;
  return {
    customer: customerBody(order.customer),
    items: order.lines.map((line) => itemBody(line, catalogue, offerCodes)),
    offerId: offer?.id,
    notes: order.notes || undefined,
    advanceCourierCharge: readNumber(order.courierCharge) || undefined,
    leadSource: leadSourceCode(order.leadSource),
    isSample: order.isSample || undefined,
    customFields: order.customFields,
    requestedLoyaltyRedemption: redemption || undefined,
  };
}

function itemBody(line: OrderEntryLine, catalogue: Catalogue, offerCodes: readonly OfferCode[]): NewOrderItem {
  return {
    productId: line.productId,
    quantity: line.quantity,
    unitPrice: line.unitPrice || line.lineTotal / line.quantity,
    artworkNotes: line.specialInstructions || undefined,
    productionNotes: writeProductionNotes(line),
    customFields: { ...line.customFields, variations: variationsOf(line, catalogue) },
    offerCodeId: codeOf(line, offerCodes)?.id,
    fromOffer: line.fromOffer || undefined,
  };
}
