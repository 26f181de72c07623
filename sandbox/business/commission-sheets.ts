import type { CommissionRow, CommissionSheet } from '#app/accounts/desk/commission/records.ts';
import { findCoveringSlab } from '#app/catalog/cost-table/covering-slab.ts';
import type { SalesAgent } from '#app/catalog/cost-table/profit/records.ts';
import type { CostTableProduct } from '#app/catalog/cost-table/records.ts';
import { addMonths, indiaDay, indiaToday } from '#app/foundation/text/dates.ts';
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { findProduct, predictUnitCost, sampleSalesAgents } from '#sandbox/catalog/cost-table-samples.ts';
import { sampleUser } from '#sandbox/users.ts';
import { invoicedOrders, invoiceNumber } from './books.ts';
import { balanceDue, customerOf, liveItems, round, sum } from './business.ts';
import { COMMISSION } from './earnings.ts';
import type { Business, StoredItem, StoredOrder } from './records.ts';

/** What accounts has decided about the agents' commission. */
export type Commissions = {
  /** By the order item. */
  corrections: Record<string, { amount: number; by: string; at: string }>;
  /** The verified sheets, by agent and month. */
  sheets: Record<string, { verifiedBy: string; verifiedAt: string; payoutLineId: string | null }>;
};

/** Soreli's last month only waits for its payout. */
export const sampleCommissions = (): Commissions => ({
  corrections: {},
  sheets: {
    [sheetKey(sampleUser('soreli').id, lastMonth())]: {
      verifiedBy: 'Asha Menon',
      verifiedAt: new Date().toISOString(),
      payoutLineId: null,
    },
  },
});

export function sheetKey(agentId: string, month: string): string {
  return `${agentId} ${month}`;
}

export function lastMonth(): string {
  return addMonths(indiaToday(), -1).slice(0, 7);
}

type Sales = Pick<Business, 'orders' | 'customers' | 'bankLines'>;

/** Below these sales a month brings no bonus, and in two categories only this percentage. */
const MIN_SALES = 115_000;
const REDUCED: Record<string, number> = { A: 7, B: 5 };

type Books = { business: Sales; products: CostTableProduct[]; commissions: Commissions };

/** Last month's commission, as the bank paid it. */
export function samplePayouts(business: Sales): { agentName: string; amount: number }[] {
  const books = { business, products: sampleProducts(), commissions: sampleCommissions() };
  return sampleSalesAgents()
    .map((agent) => ({ agentName: agent.fullName, amount: commissionSheet(books, agent, lastMonth()).totalPayable }))
    .filter(({ amount }) => amount > 0);
}

export function monthsOf({ business }: Books, agentId: string): string[] {
  const months = soldBy(business, agentId).map(({ orderDate }) => indiaDay(orderDate).slice(0, 7));
  return [...new Set(months)].sort().reverse();
}

export function commissionSheet(books: Books, agent: SalesAgent, month: string): CommissionSheet {
  const { business, commissions } = books;
  const lines = soldBy(business, agent.id)
    .filter(({ orderDate }) => indiaDay(orderDate).startsWith(month))
    .flatMap((order) => liveItems(order).map((item) => ({ order, item })));
  const saleTotal = round(sum(lines.map(({ item }) => item.lineTotal)));
  const rows = lines.map(({ order, item }) => row(books, agent, saleTotal, order, item));
  const commissionTotal = round(sum(rows.map(({ commissionAmt }) => commissionAmt)));
  const bonus = saleTotal < MIN_SALES ? 0 : Math.max(1, Math.floor(saleTotal / 100_000)) * 1000;
  const decision = commissions.sheets[sheetKey(agent.id, month)];
  const payout = business.bankLines.find(({ id }) => id === decision?.payoutLineId);
  const category = agent.salesAgentCategory ?? '';
  return {
    agentCategory: category,
    saleTotal,
    commissionPct:
      (saleTotal < MIN_SALES && REDUCED[category]) ||
      COMMISSION[category]?.common ||
      round((commissionTotal / (saleTotal || 1)) * 100),
    commissionTotal,
    bonus,
    totalPayable: round(commissionTotal + bonus),
    rows,
    verification: decision
      ? {
          verifiedBy: decision.verifiedBy,
          verifiedAt: decision.verifiedAt,
          paid: payout !== undefined,
          paidTransactions: payout ? [payout] : [],
        }
      : null,
  };
}

function soldBy(business: Sales, agentId: string): StoredOrder[] {
  return invoicedOrders(business).filter(
    ({ salesAgentId, isSample, isParcelBooking }) => salesAgentId === agentId && !isSample && !isParcelBooking,
  );
}

function row(
  { business, products, commissions }: Books,
  { salesAgentCategory }: SalesAgent,
  saleTotal: number,
  order: StoredOrder,
  item: StoredItem,
): CommissionRow {
  const { productId, quantity, lineTotal } = item;
  const product = findProduct(products, productId);
  const rate = findCoveringSlab(product.rateSlabs, quantity)?.rateAmount ?? null;
  const unitCost = predictUnitCost(product, quantity);
  const cost = unitCost === null ? null : round(unitCost * quantity);
  const category = salesAgentCategory ?? '';
  const percents = COMMISSION[category];
  const reduced = saleTotal < MIN_SALES ? REDUCED[category] : undefined;
  const aboveRate = Math.max(0, lineTotal - (rate ?? lineTotal));
  const commissionPct = percents
    ? (reduced ?? (product.category?.name === 'Stickers' ? percents.stickers : percents.common))
    : round((aboveRate / (lineTotal || 1)) * 100);
  const calculated = cost === null ? 0 : percents ? round((lineTotal * commissionPct) / 100) : round(aboveRate);
  const correction = commissions.corrections[item.id];
  return {
    orderItemId: item.id,
    date: order.orderDate,
    invoiceNo: invoiceNumber(order),
    partyName: customerOf(business, order).businessName,
    itemName: item.productName,
    sizeInches: item.size,
    gsm: item.gsm,
    sides: item.sides,
    orderStatus: order.status,
    quantity,
    amount: lineTotal,
    ratePerUnit: rate,
    discountPct: rate ? Math.max(0, ((rate - lineTotal) / rate) * 100) : 0,
    cost,
    grossProfit: cost === null ? null : round(lineTotal - cost),
    marginPct: cost === null || lineTotal === 0 ? null : ((lineTotal - cost) / lineTotal) * 100,
    balanceDue: balanceDue(order),
    hasCost: cost !== null,
    commissionPct,
    commissionAmt: correction?.amount ?? calculated,
    calculatedCommissionAmt: calculated,
    isOverridden: correction !== undefined,
    overriddenBy: correction?.by ?? '',
    overriddenAt: correction?.at ?? '',
  };
}
