import { readNumber } from '#app/foundation/ui/boxes/number-input.tsx';
import type { DiscountMode, KeptOffer, OfferType } from './records.ts';

/** An offer as it is typed; numbers are texts. */
export type OfferDraft = {
  offerType: OfferType;
  code: string;
  description: string;
  notes: string;
  validFrom: string;
  validTo: string;
  discountMode: DiscountMode;
  discountValue: string;
  productIds: string[];
  buyProductId: string;
  buyQuantity: string;
  freeProductId: string;
  freeQuantity: string;
  comboItems: ComboRow[];
};

/** `key` tells the rows apart on the screen. */
export type ComboRow = { key: number; productId: string; quantity: string; lineTotal: string };

export const EMPTY_DRAFT: OfferDraft = {
  offerType: 'DISCOUNT',
  code: '',
  description: '',
  notes: '',
  validFrom: '',
  validTo: '',
  discountMode: 'AMOUNT',
  discountValue: '',
  productIds: [],
  buyProductId: '',
  buyQuantity: '',
  freeProductId: '',
  freeQuantity: '',
  comboItems: withRow(withRow([])),
};

export function withRow(rows: readonly ComboRow[]): ComboRow[] {
  const key = Math.max(0, ...rows.map((row) => row.key)) + 1;
  return [...rows, { key, productId: '', quantity: '', lineTotal: '' }];
}

/** Why it isn't sent. All else is for the service to check. */
export function findMissing({ code, description }: OfferDraft): string | null {
  if (!code.trim()) return 'Offer code is required';
  return description.trim() ? null : 'Offer text is required';
}

/** What is sent: only what belongs to its kind. */
export function offerBody(draft: OfferDraft): Partial<KeptOffer> {
  const { code, description, offerType, notes, validFrom, validTo } = draft;
  return {
    code,
    description,
    offerType,
    notes: notes || undefined,
    validFrom: validFrom || undefined,
    validTo: validTo || undefined,
    ...PARTS[offerType](draft),
  };
}

const PARTS: Record<OfferType, (draft: OfferDraft) => Partial<KeptOffer>> = {
  DISCOUNT: ({ discountMode, discountValue, productIds }) => ({
    discountMode,
    discountValue: toNumber(discountValue),
    productIds,
  }),
  FREE_ON_QTY: ({ buyProductId, buyQuantity, freeProductId, freeQuantity }) => ({
    buyProductId,
    buyQuantity: toNumber(buyQuantity),
    freeProductId,
    freeQuantity: toNumber(freeQuantity),
  }),
  COMBO: ({ comboItems }) => ({
    comboItems: comboItems
      .filter(({ productId, quantity, lineTotal }) => productId || quantity || lineTotal)
      .map(({ productId, quantity, lineTotal }) => ({
        productId,
        quantity: toNumber(quantity),
        lineTotal: toNumber(lineTotal),
      })),
  }),
};

/** Also of the rows that are being typed. */
export function comboPrice(items: readonly { lineTotal: number | string }[]): number {
  return items.reduce((total, { lineTotal }) => total + toNumber(lineTotal), 0);
}

function toNumber(typed: number | string): number {
  return typeof typed === 'number' ? typed : (readNumber(typed) ?? 0);
}
