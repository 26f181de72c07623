import type { ReceiptRow } from '#app/business/money/receipts.ts';
import type { ItemVariation } from '#app/business/orders/product-details.tsx';

/** What the cost table says of a line; missing where no slab covers it. */
export type LineCost = {
  costTotal?: number | null;
  costPerUnit?: number | null;
  marginPct?: number | null;
};

/** An order that waits for approval. */
export type PendingApprovalOrder = {
  id: string;
  orderNo: string;
  isTest?: boolean;
  orderDate: string;
  customerName: string;
  customerPhone?: string | null;
  customerGstNumber?: string | null;
  customerAddress?: string | null;
  salesAgentName?: string | null;
  notes?: string | null;
  totalAmount: number;
  totalPaid: number;
  balanceDue: number;
  /** The part of the total that was received, as the service counts it. */
  advancePct?: number | null;
  /** A receipt waits for verification. */
  hasPendingPayments?: boolean | null;
  items: PendingOrderLine[];
  payments?: OrderReceipt[] | null;
};

export type PendingOrderLine = LineCost & {
  productName: string;
  categoryName?: string | null;
  variations?: ItemVariation[] | null;
  artworkNotes?: string | null;
  productDescription?: string | null;
  sku?: string | null;
  offerCode?: LineOffer | null;
  quantity: number;
  unitPrice: number;
  lineTotal: number;
  sizeInches?: string | null;
  gsm?: number | string | null;
  paper?: string | null;
  sides?: string | null;
  productionNotes?: string | null;
};

/** The code that made a line cheaper or free. */
export type LineOffer = {
  code: string;
  description?: string | null;
  offerType?: string | null;
  discountAmount?: number | null;
};

export type OrderReceipt = Pick<
  ReceiptRow,
  'id' | 'method' | 'referenceNumber' | 'notes' | 'amount' | 'verificationStatus'
> & {
  date: string;
  accountName?: string | null;
};

/** A request to cancel an order, or some of its lines. */
export type CancellationRow = {
  id: string;
  orderNo: string;
  customerName: string;
  salesAgentName?: string | null;
  isWholeOrder: boolean;
  items: { productName: string; quantity: number; lineTotal: number }[];
  amountAffected: number;
  orderTotal: number;
  reason?: string | null;
  requestedByName?: string | null;
  requestedAt: string;
};

/** A request to raise an approved order. */
export type UpsellRow = {
  id: string;
  orderNo: string;
  customerName: string;
  salesAgentName?: string | null;
  orderStatus: string;
  orderTotal: number;
  addedAmount: number;
  newTotal: number;
  verifiedPaid: number;
  hasPendingPayments?: boolean | null;
  requestedByName?: string | null;
  requestedAt: string;
  /** What stays as it is. */
  existingItems?: UpsellLine[] | null;
  itemChanges: ChangedLine[];
  newItems: NewLine[];
};

export type UpsellLine = LineCost & {
  itemId: string;
  productName: string;
  sizeInches?: string | null;
  gsm?: number | string | null;
  sides?: string | null;
  quantity: number;
  unitPrice: number;
  lineTotal: number;
};

export type ChangedLine = UpsellLine & {
  fromQuantity: number;
  fromUnitPrice: number;
  fromLineTotal: number;
  itemProductionStage?: string | null;
  isFree?: boolean | null;
};

export type NewLine = LineCost &
  Pick<UpsellLine, 'productName' | 'quantity' | 'unitPrice' | 'lineTotal'> & {
    productionNotes?: string | null;
    isFree?: boolean | null;
  };
