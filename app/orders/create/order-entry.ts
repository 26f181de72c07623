import { NO_CUSTOMER, type OrderCustomer } from '#app/business/customers/customers.ts';
import type { CustomValues } from '#app/business/orders/custom-fields.ts';
import type { Offer } from '#app/business/orders/offers.ts';
import { type LeadSource, NO_SOURCE } from './details/lead-source.ts';
import { addLines, type OrderEntryLine } from './lines/order-line.ts';

/** A new order while it is written: all that is typed and chosen. */
export type OrderEntry = {
  customer: OrderCustomer;
  customFields: CustomValues;
  leadSource: LeadSource;
  notes: string;
  /** Taken in advance; as typed. */
  courierCharge: string;
  isSample: boolean;
  lines: OrderEntryLine[];
  /** The offer that the lines are priced by. */
  offer: Offer | null;
  /** The loyalty points to pay with; as typed. */
  redeemedPoints: string;
};

export function blankOrder(): OrderEntry {
  return {
    customer: NO_CUSTOMER,
    customFields: {},
    leadSource: NO_SOURCE,
    notes: '',
    courierCharge: '',
    isSample: false,
    lines: addLines([], [{}]),
    offer: null,
    redeemedPoints: '',
  };
}
