import type { Amount } from '#app/foundation/text/money.ts';
import type { BadgeTable, BadgeTone } from '#app/foundation/ui/badge.tsx';

/** The courier exports that an import can come from, in the order in which they are offered. */
export const REMITTANCE_SOURCES = {
  BIGSHIP: { label: 'Bigship', tone: 'blue' },
  FSHIP_B2C: { label: 'Fship B2C', tone: 'purple' },
  FSHIP_B2B: { label: 'Fship B2B', tone: 'orange' },
} as const satisfies BadgeTable;

export type RemittanceSource = keyof typeof REMITTANCE_SOURCES;

/** How far a row has come. The summary counts them in this order; each has a tab of its own. */
export const REMITTANCE_MATCH_STATUSES = {
  MATCHED: { label: 'Ready to Post', tone: 'blue' },
  NEEDS_REVIEW: { label: 'Needs Review', tone: 'yellow' },
  POSTED: { label: 'Posted', tone: 'green' },
  REJECTED: { label: 'Rejected', tone: 'grey' },
} as const satisfies Record<string, { label: string; tone: BadgeTone }>;

export type RemittanceMatchStatus = keyof typeof REMITTANCE_MATCH_STATUSES;

/** What led the service from a row to its order. */
export const REMITTANCE_MATCH_METHODS = [
  { value: 'MOBILE', label: 'Mobile number' },
  { value: 'MOBILE+ORDER_NUMBER', label: 'Mobile + Order #' },
  { value: 'MOBILE+SHIPMENT_AWB', label: 'Mobile + AWB' },
  { value: 'MOBILE+ORDER_NUMBER+SHIPMENT_AWB', label: 'Mobile + Order # + AWB' },
  { value: 'MOBILE_AMBIGUOUS', label: 'Mobile (multiple orders)' },
  { value: 'ORDER_NUMBER+SHIPMENT_AWB', label: 'Order # + AWB' },
  { value: 'ORDER_NUMBER', label: 'Order #' },
  { value: 'SHIPMENT_AWB', label: 'Shipment AWB' },
  { value: 'PHONE_SUGGESTED', label: 'Phone (suggested)' },
  { value: 'MANUAL', label: 'Manual' },
] as const;

/** What a courier collected for one parcel, and the order that it was matched to. */
export type RemittanceRecord = {
  id: string;
  awbNumber: string;
  /** The number that the courier's channel gave the order. */
  channelOrderId?: string | null;
  receiverName?: string | null;
  receiverMobile?: string | null;
  mobileMismatch: boolean;
  pickupDate?: string | null;
  deliveryDate?: string | null;
  /** What the receiver paid. */
  collectableAmount: Amount;
  /** What the courier pays out of it. */
  netPayableAmount: Amount;
  matchMethod?: string | null;
  /** Why it needs a review, or why it was rejected. */
  reviewNote?: string | null;
  suggestedOrder?: RemittanceOrder | null;
  matchedOrder?: Omit<RemittanceOrder, 'id'> | null;
  postedPayment?: { amount: Amount; paymentDate: string } | null;
  postedBy?: { fullName: string } | null;
};

export type RemittanceOrder = {
  id: string;
  orderNumber: string;
  /** With its courier charge. */
  balanceDue?: Amount;
  customer?: { businessName: string; phone?: string | null } | null;
};

/** An order that the search for a row's order has found. */
export type RemittanceOrderHit = {
  id: string;
  orderNumber: string;
  customerName: string;
  customerPhone?: string | null;
  balanceDue: Amount;
  paymentStatus: string;
};

/** One import. */
export type RemittanceSession = {
  id: string;
  createdAt: string;
  channel: string;
  /** The days on which the courier paid, as far as the report names them. */
  remittanceDateFrom?: string | null;
  remittanceDateTo?: string | null;
  fileName: string;
  /** The file with the receivers that was attached last. */
  deliveredFileName?: string | null;
  rowsFound: number;
  rowsMatched: number;
  rowsNeedReview: number;
  /** Rows that an earlier import had brought. */
  rowsDuplicate: number;
  rowsPosted: number;
  importedBy?: { fullName: string } | null;
};

export type RemittanceSummary = { byStatus: { matchStatus: string; _count: number }[] };

export type RemittanceImportResult = {
  sessionId: string;
  totalInFile: number;
  matched: number;
  needsReview: number;
  duplicate: number;
  /** Rows of earlier imports that now have a receiver, and with him an order. */
  retroactivelyMatched: number;
};

export type DeliveredAttachResult = {
  deliveredRowsParsed: number;
  newlyMatched: number;
  stillNeedsReview: number;
  notInDeliveredFile: number;
};

/** What the courier's reports are saved as. */
export const REPORT_TYPES = '.xls,.xlsx,.csv';

/** How often a status is counted; one that the summary lacks, never. */
export function countOf(summary: RemittanceSummary | undefined, status: RemittanceMatchStatus): number {
  return Number(summary?.byStatus.find(({ matchStatus }) => matchStatus === status)?._count) || 0;
}

/** The label of a source; empty for one that this product doesn't know. */
export function sourceLabel(channel: string): string {
  return Object.hasOwn(REMITTANCE_SOURCES, channel) ? REMITTANCE_SOURCES[channel as RemittanceSource].label : '';
}
