import type { OrderCustomer } from '#app/business/customers/customers.ts';
import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';

/** An order with all that can be changed while it waits for accounts: GET /orders/{id}/detail. */
export type OrderDetail = {
  orderNumber: string;
  customerName: string;
  customerPhone?: string | null;
  customerEmail?: string | null;
  customerStreetAddress?: string | null;
  customerCity?: string | null;
  customerState?: string | null;
  customerPincode?: string | null;
  notes?: string | null;
  /** The courier charge taken in advance. */
  courierChargeQuoted?: number | null;
  items: OrderDetailItem[];
};

export type OrderDetailItem = {
  /** An offer added or priced it, and it stays as it is. */
  offerLocked: boolean;
  productName: string;
  productId?: string | null;
  sizeInches?: string | null;
  gsm?: number | null;
  paperType?: string | null;
  sides?: string | null;
  quantity: number;
  unitPrice: number;
  lineTotal: number;
  artworkNotes?: string | null;
};

/** What is asked of the customer here; the rest stays as it is. */
export type EditedCustomer = Pick<OrderCustomer, 'name' | 'phone' | 'email' | 'address' | 'city' | 'state' | 'pincode'>;

/** The body of PATCH /orders/{id}/edit. The lines replace all that no offer has locked. */
export type OrderEditRequest = {
  customer: Partial<OrderCustomer>;
  notes: string;
  advanceCourierCharge: number;
  items: {
    productId: string;
    sizeInches: string;
    gsm: number;
    sides: string;
    quantity: number;
    unitPrice: number;
    lineTotal: number;
    artworkNotes: string;
    productionNotes: string;
  }[];
};

export type OrderEditAnswer = {
  /** The new name wasn't taken over: the customer has other orders. */
  customerNameKept: boolean;
};

/** The order as its type says, whatever the service left out. */
export function readOrderDetail(order: OrderDetail) {
  return {
    orderNumber: readText(order.orderNumber),
    customer: {
      name: readText(order.customerName),
      phone: readText(order.customerPhone),
      email: readText(order.customerEmail),
      address: readText(order.customerStreetAddress),
      city: readText(order.customerCity),
      state: readText(order.customerState),
      pincode: readText(order.customerPincode),
    } satisfies EditedCustomer,
    notes: readText(order.notes),
    courierCharge: readText(order.courierChargeQuoted),
    items: readRecords(order.items).map((item) => ({
      offerLocked: item.offerLocked === true,
      productName: readText(item.productName),
      productId: readText(item.productId),
      sizeInches: readText(item.sizeInches),
      gsm: readAmount(item.gsm),
      paperType: readText(item.paperType),
      sides: readText(item.sides) || 'SINGLE_SIDE',
      quantity: readAmount(item.quantity),
      unitPrice: readAmount(item.unitPrice),
      lineTotal: readAmount(item.lineTotal),
      specialInstructions: readText(item.artworkNotes),
    })),
  };
}

export type LoadedOrder = ReturnType<typeof readOrderDetail>;
