import type { Product } from '#app/business/products/records.ts';

/** The current month, as the service computes it from the orders and the slabs. Amounts are rupees. */
export type ProfitabilityReport = {
  totals: ProfitTotals;
  rows: OrderProfit[];
  agents: AgentProfit[];
};

export type ProfitTotals = {
  saleTotal: number;
  costTotal: number;
  grossProfit: number;
  commissionTotal: number;
  /** What the commission leaves of the gross profit. */
  netGrossProfit: number;
};

export type OrderProfit = {
  orderId: string;
  orderNo: string;
  salesAgentName?: string | null;
  saleTotal: number;
  costTotal?: number | null;
  grossProfit?: number | null;
  /** An item of the order has no cost. */
  hasMissingCost: boolean;
};

export type AgentProfit = Omit<ProfitTotals, 'costTotal'> & {
  id: string;
  name: string;
  /** A code of `SALES_AGENT_CATEGORIES`. */
  category?: string | null;
  orderCount: number;
};

export type ProductWithoutCost = Pick<Product, 'id' | 'sku' | 'name' | 'category' | 'gsm' | 'sizeInches' | 'sides'>;

/** A user as the cost table sees its sales agents. */
export type SalesAgent = {
  id: string;
  fullName: string;
  email: string;
  /** A code of `SALES_AGENT_CATEGORIES`; null for none. */
  salesAgentCategory: string | null;
  usesAgencyRatesForCommission: boolean;
};

/** How the service reckons an agent's commission. */
export const SALES_AGENT_CATEGORIES = [
  /** Stored as null. */
  { value: '', label: 'No category' },
  { value: 'A', label: 'A - 10%, stickers 15%' },
  { value: 'B', label: 'B - 10%' },
  { value: 'C', label: 'C - 12%, stickers 17%' },
  { value: 'D', label: 'D - fixed rate upper' },
] as const;
