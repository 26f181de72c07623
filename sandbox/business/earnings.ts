import type { CostTableProduct } from '#app/catalog/cost-table/records.ts';
import { indiaDay } from '#app/foundation/text/dates.ts';
import { itemCost } from '#sandbox/catalog/cost-table-samples.ts';
import { round, sum } from './amounts.ts';
import { type CommissionBooks, commissionIn } from './commission-sheets.ts';
import { itemPrice, liveItems, orderTotal } from './orders.ts';
import type { Business, StoredOrder } from './records.ts';

const NO_SALE = ['DRAFT', 'CANCELLED'];

/** What was sold on a day, in a month ("2027-01") or ever, also what accounts has yet to approve. */
export function soldIn({ orders }: Pick<Business, 'orders'>, period = ''): StoredOrder[] {
  return orders.filter(
    ({ status, isTest, orderDate }) => !isTest && !NO_SALE.includes(status) && indiaDay(orderDate).startsWith(period),
  );
}

export function revenueOf(orders: readonly StoredOrder[]): number {
  return round(sum(orders.map(orderTotal)));
}

/** What the order is predicted to cost; null while the cost of an item isn't known, or its items aren't. */
export function orderCost(order: StoredOrder, products: CostTableProduct[]): number | null {
  if (order.imported) return null;
  const costs = liveItems(order).map((item) => itemCost(item, products));
  return costs.includes(null) ? null : round(sum(costs.map(Number)));
}

/** What orders bring in above their costs. An item adds nothing while nobody knows what it costs. */
export function grossProfit(orders: readonly StoredOrder[], products: CostTableProduct[]): number {
  const profits = orders.flatMap((order) =>
    liveItems(order).map((item) => {
      const cost = itemCost(item, products);
      return cost === null ? 0 : itemPrice(order, item) - cost;
    }),
  );
  return round(sum(profits));
}

/** What a day or a month has earned, before and after the agents' commission. */
export function earningsIn(books: CommissionBooks, period: string): { gross: number; net: number } {
  const gross = grossProfit(soldIn(books.business, period), books.products);
  const commission = sum(books.agents.map((agent) => commissionIn(books, agent, period)));
  return { gross, net: round(gross - commission) };
}
