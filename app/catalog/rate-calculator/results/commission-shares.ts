import { type CommissionMode, commissionFor } from '#app/catalog/rate-calculator/formulas.ts';

/** How the money of an order is shared between the business and its sales agent. */
export function commissionShares(orderValue: number, cost: number, mode: CommissionMode) {
  const profit = orderValue - cost;
  const commission = commissionFor(orderValue, cost, mode);
  return {
    profit,
    /** Of the order value. */
    marginPct: orderValue > 0 ? (profit / orderValue) * 100 : 0,
    commission,
    /** Of the profit; 0 without one. */
    commissionPct: profit > 0 ? (commission / profit) * 100 : 0,
    /** What the business keeps. */
    net: profit - commission,
    isBelowCost: orderValue < cost,
  };
}
