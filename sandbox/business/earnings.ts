import { findCoveringSlab } from '#app/catalog/cost-table/covering-slab.ts';
import type { SalesAgent } from '#app/catalog/cost-table/profit/records.ts';
import type { CostTableProduct } from '#app/catalog/cost-table/records.ts';
import { findProduct, predictUnitCost } from '#sandbox/catalog/cost-table-samples.ts';
import { liveItems, orderTotal, round, sum } from './business.ts';
import type { Business, StoredOrder } from './records.ts';

/** In percent of the sale. Category D is paid what the customer gives above the sale rate. */
export const COMMISSION: Record<string, { common: number; stickers: number }> = {
  A: { common: 10, stickers: 15 },
  B: { common: 10, stickers: 10 },
  C: { common: 12, stickers: 17 },
};

/** The orders that costs and profits are counted over: real ones, with their items known. */
export function ordersWithItems({ orders }: Business): StoredOrder[] {
  return orders.filter(({ status, isTest, items }) => status !== 'DRAFT' && !isTest && items.length > 0);
}

/** What the order is predicted to cost; null while the cost of an item isn't known. */
export function orderCost(order: StoredOrder, products: CostTableProduct[]): number | null {
  const costs = liveItems(order).map(({ productId, quantity }) => {
    const unitCost = predictUnitCost(findProduct(products, productId), quantity);
    return unitCost === null ? null : unitCost * quantity;
  });
  return costs.includes(null) ? null : sum(costs.map(Number));
}

/** The sales agent's commission; null for an order without an agent. */
export function orderCommission(order: StoredOrder, products: CostTableProduct[], agents: SalesAgent[]): number | null {
  const agent = agents.find(({ id }) => id === order.salesAgentId);
  if (!agent) return null;
  if (!agent.salesAgentCategory) return 0;
  const percent = COMMISSION[agent.salesAgentCategory];
  return sum(
    liveItems(order).map(({ productId, quantity, lineTotal }) => {
      const product = findProduct(products, productId);
      if (percent) {
        return (lineTotal * (product.category?.name === 'Stickers' ? percent.stickers : percent.common)) / 100;
      }
      const rate = findCoveringSlab(product.rateSlabs, quantity)?.rateAmount;
      return rate === undefined ? 0 : Math.max(0, lineTotal - rate);
    }),
  );
}

/** What orders leave over: before and after the agents' commission. An order without a known cost counts as all profit. */
export function earningsOf(orders: readonly StoredOrder[], products: CostTableProduct[], agents: SalesAgent[]) {
  const gross = round(sum(orders.map((order) => orderTotal(order) - (orderCost(order, products) ?? 0))));
  const commission = round(sum(orders.map((order) => orderCommission(order, products, agents) ?? 0)));
  return { gross, commission, net: round(gross - commission) };
}
