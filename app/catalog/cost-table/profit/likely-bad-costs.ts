import type { OrderProfit } from './records.ts';

const SUSPICIOUS_COST_TO_SALE = 3;
const MOST_SHOWN = 10;

/** The orders whose cost is so far above the sale that a cost slab is likely wrong, the largest losses first. */
export function likelyBadCosts(orders: OrderProfit[]): OrderProfit[] {
  return orders
    .filter(
      ({ hasMissingCost, costTotal, saleTotal }) =>
        !hasMissingCost && saleTotal > 0 && (costTotal ?? 0) > SUSPICIOUS_COST_TO_SALE * saleTotal,
    )
    .toSorted((a, b) => (a.grossProfit ?? 0) - (b.grossProfit ?? 0))
    .slice(0, MOST_SHOWN);
}
