/*
 * Turns an estimate into the customer, lines and notes that a new order starts with. The
 * estimate's fields pass through the readers first, so that the form's boxes get plain text and
 * numbers.
 */
import type { Estimate } from '#app/business/books/estimates.ts';
import { NO_CUSTOMER } from '#app/business/customers/customers.ts';
import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { normalizePhone } from '#app/foundation/text/phones.ts';
import { stateName } from '#app/foundation/text/states.ts';
import { VARIANT } from '#app/orders/create/lines/line-variation.ts';
import { addLines } from '#app/orders/create/lines/order-line.ts';
import type { OrderEntry } from '#app/orders/create/order-entry.ts';

/** What an order begins with that is made from an estimate. */
export function orderOfEstimate(estimate: Estimate): Pick<OrderEntry, 'customer' | 'lines' | 'notes'> {
  // Figures that can't be read count as 0. Sides that are missing or null become SINGLE_SIDE,
  // while any other value goes through readText. VARIANT in typedDetails marks the product as the
  // chosen thing, so a size written in the estimate stays even when it differs from the product's
  // own. NO_CUSTOMER comes first, to fill the customer fields an estimate doesn't set.
  return {
    customer: {
      ...NO_CUSTOMER,
      customerId: readText(estimate.customerId),
      name: readText(estimate.customerName),
      phone: normalizePhone(readText(estimate.customerPhone)),
      address: readText(estimate.customerAddress),
      city: readText(estimate.customerCity),
      state: stateName(readText(estimate.customerState)),
      pincode: readText(estimate.customerPincode),
      gstNumber: readText(estimate.customerGstin),
    },
    lines: addLines(
      [],
      readRecords(estimate.items).map((item) => ({
        productId: readText(item.productId),
        typedDetails: [VARIANT],
        sizeInches: readText(item.sizeInches),
        gsm: readAmount(item.gsm) ?? 0,
        paperType: readText(item.paperType),
        sides: item.sides === undefined || item.sides === null ? 'SINGLE_SIDE' : readText(item.sides),
        quantity: readAmount(item.quantity) ?? 0,
        unitPrice: readAmount(item.unitPrice) ?? 0,
        lineTotal: readAmount(item.lineTotal) ?? 0,
        specialInstructions: readText(item.notes),
      })),
    ),
    notes: readText(estimate.notes),
  };
}
