import { readAmount, readText } from '#app/foundation/service/read-fields.ts';

/** What one customer still owes, over all orders. The lists in it are texts joined with ", ". */
export type CustomerOutstanding = {
  customerId: string;
  customerName: string;
  customerPhone?: string | null;
  customerEmail?: string | null;
  /** The sales agents of the orders. */
  sellerNames: string;
  orderCount: number;
  orderNumbers: string;
  orderStatuses?: string | null;
  /** How far the items of the orders are. */
  productStatuses?: string | null;
  totalAmount: number;
  /** What accounts has found of it. */
  paidAmount: number;
  outstandingAmount: number;
  lastOrderDate: string;
  /** Owed on orders that were given on credit, and their numbers. */
  creditAmount?: number | null;
  creditOrderNumbers: string;
  /** The customer has a phone, and owes something on orders that are ready or delivered. */
  canSendReminder: boolean;
  /** Owed on those orders, which is what a reminder asks for. */
  reminderAmount: number;
  reminderOrderNumbers: string;
};

export function readOutstanding(row: Partial<CustomerOutstanding>): CustomerOutstanding {
  return {
    customerId: readText(row.customerId),
    customerName: readText(row.customerName),
    customerPhone: readText(row.customerPhone),
    customerEmail: readText(row.customerEmail),
    sellerNames: readText(row.sellerNames),
    orderCount: readAmount(row.orderCount) ?? 0,
    orderNumbers: readText(row.orderNumbers),
    orderStatuses: readText(row.orderStatuses),
    productStatuses: readText(row.productStatuses),
    totalAmount: readAmount(row.totalAmount) ?? 0,
    paidAmount: readAmount(row.paidAmount) ?? 0,
    outstandingAmount: readAmount(row.outstandingAmount) ?? 0,
    lastOrderDate: readText(row.lastOrderDate),
    creditAmount: readAmount(row.creditAmount) ?? 0,
    creditOrderNumbers: readText(row.creditOrderNumbers),
    canSendReminder: row.canSendReminder === true,
    reminderAmount: readAmount(row.reminderAmount) ?? 0,
    reminderOrderNumbers: readText(row.reminderOrderNumbers),
  };
}

/** How an order that isn't paid yet was sent with a courier who collects the money. */
export type OutstandingOrderShipment = {
  orderId: string;
  orderNo: string;
  customerId: string;
  isCourierBooked: boolean;
  /** One of `COD_COURIER_PLATFORMS`. */
  courierPlatform?: string | null;
  awbNumber?: string | null;
  /** The order's id on that platform. */
  courierOrderId?: string | null;
  trackingNumber?: string | null;
};

export function readOrderShipment(entry: Partial<OutstandingOrderShipment>): OutstandingOrderShipment {
  return {
    orderId: readText(entry.orderId),
    orderNo: readText(entry.orderNo),
    customerId: readText(entry.customerId),
    isCourierBooked: entry.isCourierBooked === true,
    courierPlatform: readText(entry.courierPlatform),
    awbNumber: readText(entry.awbNumber),
    courierOrderId: readText(entry.courierOrderId),
    trackingNumber: readText(entry.trackingNumber),
  };
}

/** This desk's own codes. The dispatch desk names its carriers in another way. */
export const COD_COURIER_PLATFORMS = [
  { value: 'BIGSHIP', label: 'BigShip' },
  { value: 'SHIPROCKET', label: 'Shiprocket' },
  { value: 'DELHIVERY', label: 'Delhivery' },
  { value: 'DTDC', label: 'DTDC' },
  { value: 'BLUEDART', label: 'BlueDart' },
  { value: 'ECOMEXPRESS', label: 'Ecom Express' },
  { value: 'XPRESSBEES', label: 'XpressBees' },
  { value: 'OTHER', label: 'Other' },
] as const;

/** The entries of a list that the service sends as one text. */
export function entriesOf(text: string | null | undefined): string[] {
  return (text ?? '').split(', ').filter(Boolean);
}
