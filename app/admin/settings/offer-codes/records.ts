/*
 * Describes an offer code while it is typed and turns it into what is sent. A draft starts as
 * EMPTY_CODE, is edited as text, and goes through codeBody on its way to the service. The kinds
 * come from OFFER_CODE_TYPES, which the wording of the form and the filter of the list both
 * follow.
 */
import type { OfferCode } from '#app/business/orders/offers.ts';
import { OFFER_CODE_TYPES } from '#app/business/orders/vocabularies.ts';

/**
 * Taken from the list of kinds, so a kind added there won't compile until CODE_KINDS has words for
 * it.
 */
type OfferCodeType = (typeof OFFER_CODE_TYPES)[number]['value'];

/** A code as it is typed. */
export type CodeDraft = {
  offerType: OfferCodeType;
  code: string;
  description: string;
  /**
   * Kept as text because it can be empty or hold grouping commas; codeBody makes the number.
   */
  discountAmount: string;
  notes: string;
  validFrom: string;
  validTo: string;
  productIds: string[];
};

/**
 * use-offer-codes also measures unsaved changes against this object and returns to it after a
 * creation. It is shared, so edits must replace productIds and not push into it.
 */
export const EMPTY_CODE: CodeDraft = {
  offerType: 'FREE_ITEM',
  code: '',
  description: '',
  discountAmount: '',
  notes: '',
  validFrom: '',
  validTo: '',
  productIds: [],
};

/** The words of the form for each kind. */
export const CODE_KINDS: Record<
  OfferCodeType,
  { choice: string; name: string; explanation: string; code: string; description: string }
> = {
  FREE_ITEM: {
    choice: '🎁 Free Item',
    name: 'Free Item',
    explanation:
      ' — e.g. 10,000 stickers free on purchase of 10,000 envelopes. The free items get ₹0 price and skip margin check.',
    code: 'e.g. FREE-STICKER-10K',
    description: 'e.g. Free stickers with 10K envelope',
  },
  COMBO_DISCOUNT: {
    choice: '🎯 Combo Discount',
    name: 'Combo Discount',
    explanation:
      ' — e.g. Small + Medium + Large envelope 5000 qty each at ₹14,500 total (discount ₹2,500). All combo items get this code so accounts knows the low margin is intentional.',
    code: 'e.g. ENV-COMBO-JUN26',
    description: 'e.g. Envelope 3-size combo Jun 2026',
  },
};

/** What is sent: without what is empty. */
export function codeBody(draft: CodeDraft) {
  const { offerType, productIds, validFrom, validTo, discountAmount } = draft;
  // For a combo "2,500" loses its comma and is sent as 2500. An empty amount gives undefined,
  // since Number('') would send a discount of 0. Keys that are undefined drop out of the JSON,
  // while productIds goes along even when empty.
  const isCombo = offerType === 'COMBO_DISCOUNT';
  return {
    code: draft.code.trim(),
    description: draft.description.trim() || undefined,
    offerType,
    discountAmount: isCombo && discountAmount !== '' ? Number(discountAmount.replaceAll(',', '')) : undefined,
    notes: draft.notes.trim() || undefined,
    productIds,
    validFrom: validFrom || undefined,
    validTo: validTo || undefined,
  };
}

/** Other kinds, and codes without one, are kept elsewhere. */
export function isListed({ offerType }: OfferCode): boolean {
  return OFFER_CODE_TYPES.some(({ value }) => value === offerType);
}
