import type { OrderCustomer } from '#app/business/customers/customers.ts';
import { type Answer, request } from '#app/foundation/service/request.ts';
import type { CustomValues } from './custom-fields.ts';
import type { ItemVariation } from './product-details.tsx';

/** The body of POST /orders. What is empty or 0 is left out. */
export type CreateOrderRequest = {
  customer: Partial<OrderCustomer>;
  items: NewOrderItem[];
  notes?: string;
  /** One of `LEAD_SOURCES`. The campaigns have their month and year behind them. */
  leadSource: string;
  /** The offer for the whole order. */
  offerId?: string;
  advanceCourierCharge?: number;
  isSample?: true;
  customFields?: CustomValues;
  /** In points; each takes a rupee off. */
  requestedLoyaltyRedemption?: number;
  /** A free gift or sample, sent as a parcel. */
  isParcelBooking?: true;
  /** For parcels: what the courier takes, and who pays it. */
  courierCharge?: number;
  parcelPaymentType?: string;
};

export type NewOrderItem = {
  productId: string;
  quantity: number;
  unitPrice: number;
  artworkNotes?: string;
  productionNotes?: string;
  customFields?: { variations: ItemVariation[]; [fieldId: string]: string | ItemVariation[] };
  offerCodeId?: string;
  /** The order's offer added or priced it. */
  fromOffer?: true;
};

/** Hands in a new order, which then waits for accounts. The answer is its id. */
export async function createOrder(order: CreateOrderRequest): Promise<Answer<string>> {
  // As text: the id arrives with quotes or bare, and an order that exists must not look refused.
  const answer = await request<string | null>('/orders', { json: order, read: 'text', on401: 'refuse' });
  return answer.ok ? { ...answer, body: readOrderId(answer.body ?? '') } : answer;
}

export function readOrderId(answer: string): string {
  return answer.trim().replace(/^"|"$/g, '').trim();
}
