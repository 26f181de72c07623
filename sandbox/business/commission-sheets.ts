import type { CommissionRow, CommissionSheet } from '#app/accounts/desk/commission/records.ts';
import { findCoveringSlab } from '#app/catalog/cost-table/covering-slab.ts';
import type { SalesAgent } from '#app/catalog/cost-table/profit/records.ts';
import type { CostTableProduct } from '#app/catalog/cost-table/records.ts';
import { indiaDay } from '#app/foundation/text/dates.ts';
import { type StoredAgencyRates, sampleAgencyRates } from '#sandbox/catalog/agency-rates.ts';
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { findProduct, itemCost, sampleSalesAgents } from '#sandbox/catalog/cost-table-samples.ts';
import { lastMonth } from '#sandbox/sample-times.ts';
import { sampleUser } from '#sandbox/users.ts';
import { round, sum } from './amounts.ts';
import { invoicedOrders, invoiceNumber } from './books.ts';
import { balanceDue, customerOf, itemPrice, liveItems } from './orders.ts';
import type { Business, StoredItem, StoredOrder } from './records.ts';
import type { PaidOut } from './samples-of-bank-lines.ts';

/** What accounts has decided about the agents' commission. What was paid of it stands in the bank lines. */
export type Commissions = {
  /** By the order item. */
  corrections: Record<string, { amount: number; by: string; at: string }>;
  /** The verified sheets, by agent and month. */
  sheets: Record<string, { verifiedBy: string; verifiedAt: string }>;
};

/** Soreli's last month only waits for its payout. */
export const sampleCommissions = (): Commissions => ({
  corrections: {},
  sheets: {
    [sheetKey(sampleUser('soreli').id, lastMonth())]: {
      verifiedBy: 'Asha Menon',
      verifiedAt: new Date().toISOString(),
    },
  },
});

export function sheetKey(agentId: string, month: string): string {
  return `${agentId} ${month}`;
}

/** In percent of the sale. Category D is paid what the customer gives above the sale rate. */
const COMMISSION: Record<string, { common: number; stickers: number }> = {
  A: { common: 10, stickers: 15 },
  B: { common: 10, stickers: 10 },
  C: { common: 12, stickers: 17 },
};

/** Below these sales a month brings no bonus, and in two categories only this percentage. */
const MIN_SALES = 115_000;
const REDUCED: Record<string, number> = { A: 7, B: 5 };

/** All that a commission follows from. */
export type CommissionBooks = {
  business: Pick<Business, 'orders' | 'customers' | 'bankLines'>;
  products: CostTableProduct[];
  agents: SalesAgent[];
  agencyRates: StoredAgencyRates;
  commissions: Commissions;
};

/** Last month's commission, as the bank paid it. */
export function paidCommissions(business: Pick<Business, 'orders' | 'customers'>): PaidOut[] {
  const agents = sampleSalesAgents();
  const books = {
    business: { ...business, bankLines: [] },
    products: sampleProducts(),
    agents,
    agencyRates: sampleAgencyRates(),
    commissions: sampleCommissions(),
  };
  return agents
    .map((agent) => ({ agent, amount: commissionSheet(books, agent, lastMonth()).totalPayable }))
    .filter(({ amount }) => amount > 0)
    .map(({ agent, amount }) => [1, `NEFT DR-${agent.fullName.toUpperCase()}-COMMISSION`, amount]);
}

export function monthsOf({ business }: CommissionBooks, agentId: string): string[] {
  const months = soldBy(business, agentId).map(({ orderDate }) => indiaDay(orderDate).slice(0, 7));
  return [...new Set(months)].sort().reverse();
}

export function commissionSheet(books: CommissionBooks, agent: SalesAgent, month: string): CommissionSheet {
  const { business, commissions } = books;
  const orders = soldBy(business, agent.id, month);
  const saleTotal = totalOf(orders);
  const rows = orders.flatMap((order) => orderRows(books, agent, saleTotal, order));
  const commissionTotal = round(sum(rows.map(({ commissionAmt }) => commissionAmt)));
  const bonus = saleTotal < MIN_SALES ? 0 : Math.max(1, Math.floor(saleTotal / 100_000)) * 1000;
  const decision = commissions.sheets[sheetKey(agent.id, month)];
  const payouts = business.bankLines.filter(({ commissionOf }) => commissionOf === sheetKey(agent.id, month));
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
    verification: decision ? { ...decision, paid: payouts.length > 0, paidTransactions: payouts } : null,
  };
}

/** What an agent's sales of a day or a month have earned him, by the sheet of that month. */
export function commissionIn(books: CommissionBooks, agent: SalesAgent, period: string): number {
  const { rows } = commissionSheet(books, agent, period.slice(0, 7));
  const wanted = rows.filter(({ date }) => indiaDay(date).startsWith(period));
  return round(sum(wanted.map(({ commissionAmt }) => commissionAmt)));
}

/**
 * Reads the agent's commission on single orders, as the sheet of their month counts it, or will once accounts has
 * approved them; null where no cost is known.
 */
export function orderCommissions(books: CommissionBooks): (order: StoredOrder) => number | null {
  const sales = new Map<string, number>();
  return (order) => {
    const agent = books.agents.find(({ id }) => id === order.salesAgentId);
    if (!agent) return 0;
    const month = indiaDay(order.orderDate).slice(0, 7);
    const key = sheetKey(agent.id, month);
    const saleTotal = sales.get(key) ?? totalOf(soldBy(books.business, agent.id, month));
    sales.set(key, saleTotal);
    const rows = orderRows(books, agent, saleTotal, order);
    if (rows.length > 0 && rows.every(({ hasCost }) => !hasCost)) return null;
    return round(sum(rows.map(({ commissionAmt }) => commissionAmt)));
  };
}

function soldBy(business: Pick<Business, 'orders'>, agentId: string, month = ''): StoredOrder[] {
  return invoicedOrders(business).filter(
    ({ salesAgentId, isSample, isParcelBooking, orderDate }) =>
      salesAgentId === agentId && !isSample && !isParcelBooking && indiaDay(orderDate).startsWith(month),
  );
}

function totalOf(orders: readonly StoredOrder[]): number {
  return round(sum(orders.flatMap((order) => liveItems(order).map((item) => itemPrice(order, item)))));
}

function orderRows(books: CommissionBooks, agent: SalesAgent, saleTotal: number, order: StoredOrder): CommissionRow[] {
  return liveItems(order).map((item) => row(books, agent, saleTotal, order, item));
}

function row(
  { business, products, agencyRates, commissions }: CommissionBooks,
  { salesAgentCategory, usesAgencyRatesForCommission }: SalesAgent,
  saleTotal: number,
  order: StoredOrder,
  item: StoredItem,
): CommissionRow {
  const { productId, quantity } = item;
  // Points earn nobody a commission.
  const amount = itemPrice(order, item);
  const product = findProduct(products, productId);
  const slab = findCoveringSlab(product.rateSlabs, quantity);
  // The amount of a slab is that of its smallest job.
  const rate = slab ? round((slab.rateAmount / slab.minQuantity) * quantity) : null;
  const cost = itemCost(item, products);
  const category = salesAgentCategory ?? '';
  // An agency keeps what it gets above its own rate, where it has one for this very quantity.
  const agencyRate = usesAgencyRatesForCommission
    ? agencyRates.rows.find((rates) => rates.productId === productId)?.rates[quantity]?.rate
    : undefined;
  const percents = agencyRate === undefined ? COMMISSION[category] : undefined;
  const reduced = saleTotal < MIN_SALES ? REDUCED[category] : undefined;
  const aboveRate = Math.max(0, amount - (agencyRate ?? rate ?? amount));
  const commissionPct = percents
    ? (reduced ?? (product.category?.name === 'Stickers' ? percents.stickers : percents.common))
    : round((aboveRate / (amount || 1)) * 100);
  const calculated = cost === null ? 0 : percents ? round((amount * commissionPct) / 100) : round(aboveRate);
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
    amount,
    ratePerUnit: rate,
    discountPct: rate ? Math.max(0, ((rate - amount) / rate) * 100) : 0,
    cost,
    grossProfit: cost === null ? null : round(amount - cost),
    marginPct: cost === null || amount === 0 ? null : ((amount - cost) / amount) * 100,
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
