import { findCoveringSlab } from '#app/catalog/cost-table/covering-slab.ts';
import {
  type AgentProfit,
  type OrderProfit,
  type ProductWithoutCost,
  type ProfitabilityReport,
  SALES_AGENT_CATEGORIES,
} from '#app/catalog/cost-table/profit/records.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { CATALOGUE_KEEPERS, sampleProducts } from './catalogue.ts';
import {
  findProduct,
  orderTotal,
  predictUnitCost,
  type SampleOrder,
  sampleOrders,
  sampleSalesAgents,
} from './cost-table-samples.ts';

/** In percent of the sale. Category D is paid what the customer gives above the sale rate. */
const COMMISSION: Record<string, { common: number; stickers: number }> = {
  A: { common: 10, stickers: 15 },
  B: { common: 10, stickers: 10 },
  C: { common: 12, stickers: 17 },
};

/** What the orders earn, and the agents' part of it. Every sample order counts as one of the current month. */
export const profitability: Family = (on, store) => {
  const products = store.use(sampleProducts);
  const orders = store.use(sampleOrders);
  const agents = store.use(sampleSalesAgents);

  const findAgent = (id: string | null | undefined) => {
    const agent = agents.find((candidate) => candidate.id === id);
    if (!agent) throw new Refusal(404, 'This sales agent no longer exists.');
    return agent;
  };

  const orderProfit = (order: SampleOrder): OrderProfit => {
    const costs = order.lines.map(({ productId, quantity }) => {
      const unitCost = predictUnitCost(findProduct(products, productId), quantity);
      return unitCost === null ? null : unitCost * quantity;
    });
    const hasMissingCost = costs.includes(null);
    const saleTotal = orderTotal(order);
    const costTotal = hasMissingCost ? null : sum(costs.map(Number));
    return {
      orderId: order.id,
      orderNo: order.orderNo,
      salesAgentName: order.salesAgentId && findAgent(order.salesAgentId).fullName,
      saleTotal,
      costTotal,
      grossProfit: costTotal === null ? null : saleTotal - costTotal,
      hasMissingCost,
    };
  };

  const commission = ({ lines, salesAgentId }: SampleOrder): number => {
    const category = salesAgentId && findAgent(salesAgentId).salesAgentCategory;
    if (!category) return 0;
    return sum(
      lines.map(({ productId, quantity, unitPrice }) => {
        const product = findProduct(products, productId);
        const sale = quantity * unitPrice;
        const percent = COMMISSION[category];
        if (percent) return (sale * (product.category?.name === 'Stickers' ? percent.stickers : percent.common)) / 100;
        const rate = findCoveringSlab(product.rateSlabs, quantity)?.rateAmount;
        return rate === undefined ? 0 : Math.max(0, sale - rate);
      }),
    );
  };

  on(
    'GET',
    '/cost-table/profitability',
    (): ProfitabilityReport => {
      const totalsOf = (counted: SampleOrder[]) => {
        const rows = counted.map(orderProfit);
        const grossProfit = sum(rows.map((row) => row.grossProfit ?? 0));
        const commissionTotal = sum(counted.map(commission));
        return {
          saleTotal: sum(rows.map((row) => row.saleTotal)),
          costTotal: sum(rows.map((row) => row.costTotal ?? 0)),
          grossProfit,
          commissionTotal,
          netGrossProfit: grossProfit - commissionTotal,
        };
      };
      return {
        totals: totalsOf(orders),
        rows: orders.map(orderProfit),
        agents: agents.map(({ id, fullName, salesAgentCategory }): AgentProfit => {
          const own = orders.filter(({ salesAgentId }) => salesAgentId === id);
          return { id, name: fullName, category: salesAgentCategory, orderCount: own.length, ...totalsOf(own) };
        }),
      };
    },
    CATALOGUE_KEEPERS,
  );

  on(
    'GET',
    '/cost-table/products-without-cost',
    (): ProductWithoutCost[] => products.filter(({ isActive, costSlabs }) => isActive && costSlabs.length === 0),
    CATALOGUE_KEEPERS,
  );

  on('GET', '/cost-table/sales-agents', () => agents, CATALOGUE_KEEPERS);

  on(
    'PUT',
    '/cost-table/sales-agents/:id/category',
    ({ params, body }) => {
      const category = body?.category ?? null;
      if (category !== null && !SALES_AGENT_CATEGORIES.some(({ value }) => value && value === category)) {
        throw new Refusal(400, 'There is no such category.');
      }
      return Object.assign(findAgent(params.id), { salesAgentCategory: category });
    },
    CATALOGUE_KEEPERS,
  );

  on(
    'PUT',
    '/cost-table/sales-agents/:id/agency-rates-flag',
    ({ params, body }) => {
      if (typeof body?.enabled !== 'boolean') throw new Refusal(400, 'Say whether it is enabled.');
      return Object.assign(findAgent(params.id), { usesAgencyRatesForCommission: body.enabled });
    },
    CATALOGUE_KEEPERS,
  );
};

function sum(amounts: number[]): number {
  return amounts.reduce((total, amount) => total + amount, 0);
}
