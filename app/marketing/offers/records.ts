import type { Offer } from '#app/business/orders/offers.ts';
import type { BadgeTable } from '#app/foundation/ui/badge.tsx';

/** An offer for whole orders with all that it does. Which fields it has depends on its kind. */
export type KeptOffer = Offer & {
  isActive: boolean;
  /** Order lines that it priced or added. */
  usedOnLines?: number | null;
  /** For the accounts team. */
  notes?: string | null;
  /** Days such as "2027-01-31". Without a last day it never ends. */
  validFrom?: string | null;
  validTo?: string | null;
  discountMode?: DiscountMode | null;
  /** Rupees off each line, or percent. */
  discountValue?: number | null;
  /** None means every product. */
  productIds?: string[] | null;
  buyProductId?: string | null;
  buyQuantity?: number | null;
  freeProductId?: string | null;
  freeQuantity?: number | null;
  comboItems?: ComboItem[] | null;
};

export const DISCOUNT_MODES = [
  { value: 'AMOUNT', label: '₹ amount off each line' },
  { value: 'PERCENT', label: '% off' },
] as const;

export type DiscountMode = (typeof DISCOUNT_MODES)[number]['value'];

export type ComboItem = { productId: string; quantity: number; lineTotal: number };

export const OFFER_TYPES = {
  DISCOUNT: {
    label: 'Discount',
    tone: 'green',
    hint: 'A fixed ₹ amount or % off the Cost Table rate-card price, on selected products or all products.',
  },
  FREE_ON_QTY: {
    label: 'Free Item',
    tone: 'purple',
    hint: 'Buy a fixed quantity of one product, get a fixed quantity of another free. The bought line is charged at its rate-card price.',
  },
  COMBO: { label: 'Combo', tone: 'amber', hint: 'Fixed products at fixed quantities for a fixed price.' },
} satisfies BadgeTable & Record<string, { hint: string }>;

export type OfferType = keyof typeof OFFER_TYPES;
