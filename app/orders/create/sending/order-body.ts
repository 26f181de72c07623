import { customerBody } from '#app/business/customers/customers.ts';
import type { CustomFieldDef, CustomValues } from '#app/business/orders/custom-fields.ts';
import type { CreateOrderRequest, NewOrderItem } from '#app/business/orders/new-order.ts';
import type { OfferCode } from '#app/business/orders/offers.ts';
import { writeProductionNotes } from '#app/business/orders/production-notes.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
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
  orderFields: readonly CustomFieldDef[];
  itemFields: readonly CustomFieldDef[];
  /** The loyalty points that may be redeemed of those typed. */
  redemption: number;
};

/** The order as the service takes it: what is empty or 0 is left out. */
export function orderBody(order: OrderEntry, context: BodyContext): CreateOrderRequest {
  const { offer } = order;
  return {
    customer: customerBody(order.customer),
    items: order.lines.map((line) => itemBody(line, context)),
    offerId: offer?.id,
    notes: withAnswers(order.notes, context.orderFields, order.customFields, '\n'),
    advanceCourierCharge: readNumber(order.courierCharge) || undefined,
    leadSource: leadSourceCode(order.leadSource),
    isSample: order.isSample || undefined,
    customFields: order.customFields,
    requestedLoyaltyRedemption: context.redemption || undefined,
  };
}

function itemBody(line: OrderEntryLine, { catalogue, offerCodes, itemFields }: BodyContext): NewOrderItem {
  return {
    productId: line.productId,
    quantity: line.quantity,
    unitPrice: line.unitPrice || line.lineTotal / line.quantity,
    artworkNotes: withAnswers(line.specialInstructions, itemFields, line.customFields, ' · '),
    productionNotes: writeProductionNotes(line),
    customFields: { ...line.customFields, variations: variationsOf(line, catalogue) },
    offerCodeId: codeOf(line, offerCodes)?.id,
    fromOffer: line.fromOffer || undefined,
  };
}

/**
 * A text with what was filled in of the business's own fields. The desks show such texts, and know nothing of the fields.
 * Each answer takes one line, as does the box in which an item's instructions are changed later.
 */
function withAnswers(
  text: string,
  fields: readonly CustomFieldDef[],
  values: CustomValues,
  separator: string,
): string | undefined {
  const answers = fields.flatMap(({ id, label, type }) => {
    const value = values[id]?.trim().replace(/\s+/g, ' ');
    return value ? `${label}: ${(type === 'date' && formatDate(value, 'day month year')) || value}` : [];
  });
  return [text, ...answers].filter((part) => part.trim()).join(separator) || text || undefined;
}
