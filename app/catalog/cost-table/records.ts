import type { Product } from '#app/business/products/records.ts';

/** The quantities that a slab holds for, both ends included. */
export type QuantityRange = {
  minQuantity: number;
  /** Null for no upper limit. */
  maxQuantity: number | null;
};

/** What one unit is expected to cost in orders of a size. Amounts are rupees. */
export type ProductCostSlab = QuantityRange & {
  id: string;
  productId: string;
  /** For one unit. */
  unitPrice: number;
  setupCost: number | null;
  /** An instant. */
  effectiveFrom: string;
};

/** What the business charges for a job of a size. */
export type RateSlab = QuantityRange & {
  /** For the whole job of `minQuantity` units, not for one. */
  rateAmount: number;
};

/** A product as the cost table lists it, with its slabs in the service's order. */
export type CostTableProduct = Product & { costSlabs: ProductCostSlab[]; rateSlabs: RateSlab[] };

/** The rules that approve orders by their margin and pay the sales agents, all in percent. */
export type CostTableSettings = {
  /** Orders below it are disapproved. */
  minApprovalMarginPct: number;
  /** Orders below it are approved with a warning. */
  warningMarginPct: number;
  /** The sales agent's part of the margin. */
  agentCommissionPct: number;
};

/** What the service goes by where the business has set nothing. */
export const DEFAULT_SETTINGS: CostTableSettings = {
  minApprovalMarginPct: 15,
  warningMarginPct: 20,
  agentCommissionPct: 10,
};

export const COST_TABLE_TABS = [
  { id: 'table', label: 'Cost Slabs' },
  { id: 'orders', label: 'Orders Without Cost' },
  { id: 'rates', label: 'Orders Without Rate' },
  { id: 'increased', label: 'Increased Cost' },
  { id: 'agencyRates', label: 'Agency Rates' },
  { id: 'profit', label: 'Profit' },
  { id: 'checker', label: 'Margin Checker' },
  { id: 'settings', label: 'Settings' },
] as const;

export type CostTableTab = (typeof COST_TABLE_TABS)[number]['id'];
