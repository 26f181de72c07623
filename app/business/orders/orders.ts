import type { ItemVariation } from './product-details.tsx';
import type { ItemDispatchStatus, PaymentVerificationStatus } from './vocabularies.ts';

/**
 * Orders as the service shows them to the screens of this room. One order has several forms: its number is `orderNo` in
 * some and `orderNumber` in others, so each answer has a type of its own. Amounts are rupees, times are instants.
 */

/** A row of GET /orders and GET /orders/ready-for-dispatch. */
export type OrderListRow = {
  id: string;
  orderNo: string;
  date: string;
  /** One of `ORDER_STATUSES`, or one that a newer service knows. */
  status: string;
  customerName: string;
  customerPhone?: string | null;
  shippingAddress?: string | null;
  salesAgentName?: string | null;
  /** The product names with " | " between them, for old orders without `itemDetails`. */
  products: string;
  itemDetails?: OrderListItem[] | null;
  /** Only read for the number of design files. */
  items?: { id: string; designFiles?: DesignFile[] | null }[] | null;
  totalAmount: number;
  advancePaid: number;
  balanceDue: number;
  /** Null while the cost of an item isn't known. */
  marginPct: number | null;
  commissionTotal: number | null;
  commissionPctOfSale: number;
  isTest: boolean;
  /** A free gift or sample that is sent as a parcel. */
  isParcelBooking: boolean;
  /** An order for a sample kit. */
  isSample: boolean;
  readyItemsCount?: number;
  totalItemsCount?: number;
  /** The courier charge taken in advance. */
  courierChargeQuoted?: number | null;
  alreadyDispatchedValue?: number;
  /** For parcel bookings: the recorded courier charge, and who pays it. */
  parcelCourierCharge?: number | null;
  parcelPaymentType?: string | null;
  /** Set while a request to cancel waits at the accounts desk. */
  cancellationRequestedAt?: string | null;
  cancellationReason?: string | null;
  draft?: MergedDraft;
};

export type MergedDraft = {
  /** The number of the order that it went into. */
  mergedInto?: string | null;
  originalTotal: number | null;
  originalItems: { productName: string; productionNotes?: string | null; quantity: number; lineTotal: number }[];
};

/** An item in a row of the order list. */
export type OrderListItem = {
  id: string;
  productName: string;
  categoryName?: string | null;
  size?: string | null;
  gsm?: number | string | null;
  paper?: string | null;
  sides?: string | null;
  quantity: number;
  lineTotal: number;
  itemProductionStage: string;
  dispatchStatus?: ItemDispatchStatus | null;
  cancelledAt?: string | null;
  variations?: ItemVariation[] | null;
  artworkNotes?: string | null;
};

/** An item of GET /orders/{id}/items. */
export type OrderItem = {
  id: string;
  productName: string;
  quantity: number;
  lineTotal: number;
  /** The line of `writeProductionNotes`. */
  productionNotes?: string | null;
  itemProductionStage: string;
  /** It is already part of a dispatch request. */
  dispatchLocked?: boolean;
  weightKg?: number | null;
  designFiles?: DesignFile[] | null;
  cancelledAt?: string | null;
};

/** An artwork file of an order item. */
export type DesignFile = {
  /** What the service calls the stored file; it names it in paths. */
  filename: string;
  originalName: string;
  /** In bytes. */
  size: number;
};

/** Money received for an order. */
export type Payment = {
  id: string;
  /** May arrive as a decimal text. */
  amount: number | string;
  method: string;
  paymentAccount?: { name: string } | null;
  referenceNumber?: string | null;
  notes?: string | null;
  paymentDate: string;
  verificationStatus: PaymentVerificationStatus;
};

/** An account that money is received into. */
export type PaymentAccount = {
  id: string;
  name: string;
  bankName?: string | null;
  /** As somebody typed it: with spaces or dashes, or only its last digits. */
  accountNumber?: string | null;
  accountType: 'BANK' | 'CASH' | 'UPI' | 'COURIER_COD';
  ifscCode?: string | null;
  upiId?: string | null;
};
