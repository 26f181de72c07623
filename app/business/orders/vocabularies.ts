import type { BadgeTable } from '#app/foundation/ui/badge.tsx';

/** The fixed words of an order's life, as the service sends them. Every desk reads them from here. */

export const ORDER_STATUSES = [
  'PENDING_APPROVAL',
  'APPROVED',
  'IN_PRODUCTION',
  'READY_FOR_DISPATCH',
  'PENDING_DISPATCH_APPROVAL',
  'PARTIALLY_DISPATCHED',
  'DISPATCHED',
  'DELIVERED',
  'CANCELLED',
  /** Drafts that were merged into another order. */
  'DRAFT',
] as const;

export type OrderStatus = (typeof ORDER_STATUSES)[number];

/** Where an item stands that is part of a dispatch request. While set, it says more than the production stage. */
export const ITEM_DISPATCH_STATUSES = {
  PENDING_APPROVAL: { label: 'Submitted', tone: 'amber' },
  APPROVED: { label: 'Approved, awaiting booking', tone: 'sky' },
  DISPATCHED: { label: 'Dispatched', tone: 'slate' },
} as const satisfies BadgeTable;

export type ItemDispatchStatus = keyof typeof ITEM_DISPATCH_STATUSES;

/** Where an item stands in its dispatch request; null for one that is in none, however the service says so. */
export function dispatchStatusOf({ dispatchStatus }: { dispatchStatus?: string | null }): ItemDispatchStatus | null {
  const isKnown = dispatchStatus && Object.hasOwn(ITEM_DISPATCH_STATUSES, dispatchStatus);
  return isKnown ? (dispatchStatus as ItemDispatchStatus) : null;
}

export const PAYMENT_METHODS = [
  { value: 'CASH', label: 'Cash' },
  { value: 'UPI', label: 'UPI (GPay/PhonePe/Paytm)' },
  { value: 'BANK_TRANSFER', label: 'Bank Transfer / NEFT / RTGS' },
  { value: 'CHEQUE', label: 'Cheque' },
  { value: 'CARD', label: 'Card (POS)' },
] as const;

export type PaymentMethod = (typeof PAYMENT_METHODS)[number]['value'];

export type PaymentVerificationStatus = 'PENDING_VERIFICATION' | 'VERIFIED';

/** How goods leave the house. Each desk has labels of its own. */
export const DISPATCH_TYPES = ['COURIER', 'TRANSPORT', 'BY_HAND', 'SELF_COLLECTED'] as const;

export type DispatchType = (typeof DISPATCH_TYPES)[number];

/** Who pays a transport company. */
export const TRANSPORT_CHARGES_TYPES = [
  { value: 'TOPAY', label: 'To Pay' },
  { value: 'PREPAID', label: 'Prepaid' },
] as const;

export type TransportChargesType = (typeof TRANSPORT_CHARGES_TYPES)[number]['value'];

/** Where an order's customer came from. The campaigns travel with their month: "FB_AD_Mar_2026". */
export const LEAD_SOURCES = [
  { value: 'WALK_IN', label: 'Walk In' },
  { value: 'REPEAT_PURCHASE', label: 'Repeat Purchase' },
  { value: 'REFERRAL', label: 'Referral' },
  { value: 'FB_AD', label: 'FB Ad', isCampaign: true },
  { value: 'GOOGLE_AD', label: 'Google Ad' },
  { value: 'AISENSY_CAMPAIGN', label: 'AiSensy Campaign', isCampaign: true },
  { value: 'INSTAGRAM', label: 'Instagram' },
  { value: 'WHATSAPP', label: 'WhatsApp' },
  { value: 'OTHER', label: 'Other' },
] as const;

/** The kinds of codes that lower the price of a single item. A code without a kind is the first. */
export const OFFER_CODE_TYPES = [
  { value: 'FREE_ITEM', label: 'Free Item' },
  { value: 'COMBO_DISCOUNT', label: 'Combo Discount' },
] as const;

/** A code in words: "BANK TRANSFER", or "—" for none. */
export function codeText(code: string | null | undefined): string {
  return code ? String(code).replaceAll('_', ' ') : '—';
}
