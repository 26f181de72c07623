import type { BadgeTable } from '#app/foundation/ui/badge.tsx';

/** How points are earned and spent. One record for the business, written whole. */
export type LoyaltyRules = {
  /** Percent of an order's base amount. */
  earnRatePct?: number | null;
  /** Percent of its gross profit. */
  gpRatePct?: number | null;
  /** The most points that one order earns. */
  pointCap?: number | null;
  /** The largest part of an order that points pay, in percent. */
  redemptionCapPct?: number | null;
};

/** The points of one phone number; each is worth a rupee. */
export type LoyaltyWallet = { phone: string; points: number; transactions?: LoyaltyTransaction[] | null };

export type LoyaltyTransaction = {
  id: string;
  /** One of `LEDGER_TYPES`. */
  type: string;
  /** Below 0 for what was taken. */
  points: number;
  orderId?: string | null;
  reason?: string | null;
  createdAt: string;
};

export const LEDGER_TYPES = {
  EARN: { label: 'Earned', tone: 'green' },
  REDEEM: { label: 'Redeemed', tone: 'blue' },
  REVERSE: { label: 'Reversed', tone: 'red' },
  ADJUST: { label: 'Adjusted', tone: 'grey' },
} satisfies BadgeTable;

export type LoyaltyCustomer = {
  customerId: string;
  customerName?: string | null;
  phone?: string | null;
  points: number;
  salesAgentName?: string | null;
  lastOrderNumber?: string | null;
  lastOrderValue?: number | null;
  lastActivityAt?: string | null;
};

/** Whom the reminder went to. */
export type ReminderResult = { total: number; sent: number; optedOut: number; noPhone: number; failed: number };
