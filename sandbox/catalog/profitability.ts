import {
  type AgentProfit,
  type OrderProfit,
  type ProductWithoutCost,
  type ProfitabilityReport,
  SALES_AGENT_CATEGORIES,
} from '#app/catalog/cost-table/profit/records.ts';
import { orderTotal, sampleBusiness, sum } from '#sandbox/business/business.ts';
import { orderCommission, orderCost, ordersWithItems } from '#sandbox/business/earnings.ts';
import type { StoredOrder } from '#sandbox/business/records.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { CATALOGUE_KEEPERS, sampleProducts } from './catalogue.ts';
import { sampleSalesAgents } from './cost-table-samples.ts';

/** What the orders earn, and the agents' part of it. Every sample order counts as one of the current month. */
export const profitability: Family = (on, store) => {
  const products = store.use(sampleProducts);
  const business = store.use(sampleBusiness);
  const agents = store.use(sampleSalesAgents);

  const findAgent = (id: string | null | undefined) => {
    const agent = agents.find((candidate) => candidate.id === id);
    if (!agent) throw new Refusal(404, 'This sales agent no longer exists.');
    return agent;
  };

  const orderProfit = (order: StoredOrder): OrderProfit => {
    const saleTotal = orderTotal(order);
    const costTotal = orderCost(order, products);
    return {
      orderId: order.id,
      orderNo: order.orderNo,
      salesAgentName: order.salesAgentId && findAgent(order.salesAgentId).fullName,
      saleTotal,
      costTotal,
      grossProfit: costTotal === null ? null : saleTotal - costTotal,
      hasMissingCost: costTotal === null,
    };
  };

  on(
    'GET',
    '/cost-table/profitability',
    (): ProfitabilityReport => {
      const totalsOf = (counted: StoredOrder[]) => {
        const rows = counted.map(orderProfit);
        const grossProfit = sum(rows.map((row) => row.grossProfit ?? 0));
        const commissionTotal = sum(counted.map((order) => orderCommission(order, products, agents) ?? 0));
        return {
          saleTotal: sum(rows.map((row) => row.saleTotal)),
          costTotal: sum(rows.map((row) => row.costTotal ?? 0)),
          grossProfit,
          commissionTotal,
          netGrossProfit: grossProfit - commissionTotal,
        };
      };
      const orders = ordersWithItems(business);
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
