import type { DispatchType } from '#app/business/orders/vocabularies.ts';
import type { BadgeTable } from '#app/foundation/ui/badge.tsx';

/**
 * What has left the house: some or all items of one order. The service makes a shipment and changes it; each answer has
 * a form of its own. Amounts are rupees, times are instants.
 */

/** How far a shipment is, shown as the service writes it. */
export const SHIPMENT_STATUSES = {
  PACKED: { label: 'PACKED', tone: 'yellow' },
  IN_TRANSIT: { label: 'IN_TRANSIT', tone: 'blue' },
  DELIVERED: { label: 'DELIVERED', tone: 'green' },
  CANCELLED: { label: 'CANCELLED', tone: 'grey' },
} as const satisfies BadgeTable;

export type ShipmentStatus = keyof typeof SHIPMENT_STATUSES;

export type ShippedItem = {
  productName: string;
  size?: string | null;
  gsm?: number | string | null;
  paper?: string | null;
  /** "SINGLE_SIDE" or "DOUBLE_SIDE". */
  sides?: string | null;
  printingType?: string | null;
  quantity: number;
};

/** A row of GET /dispatch/history. */
export type Shipment = {
  id: string;
  orderId: string;
  orderNo: string;
  /** The business's own reference, not a courier's. */
  shipmentNumber?: string | null;
  customerName: string;
  customerPhone?: string | null;
  dispatchType: DispatchType;
  dispatchDate: string;
  /** One of `SHIPMENT_STATUSES`, or one that a newer service knows. */
  status: string;
  /** One of `PARCEL_STATUS_OPTIONS`; none until the dispatch staff record it. */
  parcelStatus?: string | null;
  carrierName?: string | null;
  /** None until the courier assigns one. */
  awbNumber?: string | null;
  /** Shown in place of the AWB. */
  trackingNumber?: string | null;
  transportName?: string | null;
  lrNumber?: string | null;
  amount?: number | null;
  isCod: boolean;
  codAmount?: number | null;
  /** Partly written by the service: see `codInNotes`. */
  notes?: string | null;
  shippingAddress?: string | null;
  items: ShippedItem[];
  /** The booking at a courier platform, and the live status that it reported last. */
  bigshipOrderId?: string | null;
  bigshipStatus?: string | null;
  bigshipSyncedAt?: string | null;
  fshipOrderId?: string | null;
  fshipStatus?: string | null;
};

/** A row of GET /dispatch/courier-charges. */
export type CourierChargeRow = Pick<
  Shipment,
  'orderNo' | 'customerName' | 'dispatchDate' | 'dispatchType' | 'awbNumber' | 'parcelStatus' | 'items'
> & {
  shipmentId: string;
  salesAgentName?: string | null;
  /** The courier's own words. */
  courierOrderStatus?: string | null;
  /** What the courier charged, what the customer was charged for it, and what is left of that. */
  actual: number | null;
  taken: number | null;
  net: number | null;
};

/** The amount that a courier collects, as the service writes it into the notes: "COD: ₹750". An empty text without. */
export function codInNotes(notes: string | null | undefined): string {
  const [, amount = ''] = /COD:\s*₹?\s*(\d[\d,]*(?:\.\d+)?)/i.exec(notes ?? '') ?? [];
  return amount.replaceAll(',', '');
}
