import type { ItemVariation } from '#app/foundation/ui/product-details.tsx';
import type { DesignFile, PaymentAccount } from '#app/orders/records/orders.ts';
import type { ItemDispatchStatus, PaymentVerificationStatus } from '#app/orders/records/vocabularies.ts';
import type { ItemProductionStage, ProductionCategory } from '#app/production/records/vocabularies.ts';

/**
 * The records of the business, as the service itself holds them. Each exists once: a family of paths answers with forms
 * of them, and changes them for all the others.
 */
export type Business = {
  customers: StoredCustomer[];
  /** The newest first. */
  orders: StoredOrder[];
  paymentAccounts: PaymentAccount[];
};

export type StoredCustomer = {
  id: string;
  businessName: string;
  phone: string;
  phone2: string;
  email: string;
  address: string;
  city: string;
  state: string;
  pincode: string;
  gstNumber: string;
  contactPerson: string;
  /** An instant, or none. */
  dateOfBirth: string | null;
  /** Orders of the years before these records. */
  earlierOrderCount: number;
};

export type StoredOrder = {
  id: string;
  orderNo: string;
  status: string;
  customerId: string;
  salesAgentId: string | null;
  orderDate: string;
  notes: string;
  leadSource: string;
  items: StoredItem[];
  payments: StoredPayment[];
  /** The oldest first. */
  log: StoredLogEntry[];
  isTest: boolean;
  isSample: boolean;
  /** Who pays the courier of a sample kit. */
  samplePaymentType: string | null;
  isParcelBooking: boolean;
  parcelCourierCharge: number | null;
  parcelPaymentType: string | null;
  /** The courier charge taken in advance. */
  courierChargeQuoted: number | null;
  /** A request to cancel that waits at the accounts desk; without items it is about the whole order. */
  cancellation: { requestedAt: string; requestedBy: string; reason: string; itemIds: string[] | null } | null;
  customFields: Record<string, unknown>;
  /** Taken over from the books before this system, which held no items. */
  imported?: { products: string[]; total: number };
  /** What a draft held before it went into another order. */
  mergedInto?: string;
};

export type StoredItem = {
  id: string;
  productId: string;
  productName: string;
  categoryName: string | null;
  sku: string;
  size: string;
  gsm: number;
  paper: string;
  sides: string;
  variations?: ItemVariation[];
  quantity: number;
  unitPrice: number;
  lineTotal: number;
  artworkNotes: string;
  productionNotes: string;
  weightKg: number;
  designFiles: DesignFile[];
  productionCategory: ProductionCategory | null;
  itemProductionStage: ItemProductionStage;
  processingFollowUpDate: string | null;
  dispatchStatus: ItemDispatchStatus | null;
  /** Part of a dispatch request that accounts hasn't rejected. */
  dispatchLocked: boolean;
  cancelledAt: string | null;
  /** An order offer added or priced it. */
  offerLocked: boolean;
  offerCodeId: string | null;
  customFields: Record<string, unknown>;
  /** What outside vendors took for the whole line, once their work was received. */
  received?: { actualCost: number; vendors: string[]; invoiceNumbers: string[] };
};

export type StoredPayment = {
  id: string;
  amount: number;
  method: string;
  paymentAccountId: string;
  referenceNumber: string | null;
  notes: string | null;
  /** The day on which the money came. */
  paymentDate: string;
  verificationStatus: PaymentVerificationStatus;
  createdAt: string;
  verifiedBy?: string;
  verifiedAt?: string;
};

export type StoredLogEntry = {
  id: string;
  fromStatus?: string;
  toStatus: string;
  changedBy: string;
  changedAt: string;
  reason?: string;
  type?: string;
  metadata?: Record<string, unknown>;
};
