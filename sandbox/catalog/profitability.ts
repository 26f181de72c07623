/*
 * Reports what the current month's orders earn, both in total and per sales agent, and lets the
 * agents' commission settings be changed. The commission books supply the orders, products and
 * agents, and the commission sheets are worked out from the same books. A change to an agent's
 * category or flag is written into the agent object there, so the next report is calculated from
 * it.
 */
import {
  type AgentProfit,
  type OrderProfit,
  type ProductWithoutCost,
  type ProfitabilityReport,
  SALES_AGENT_CATEGORIES,
  type SalesAgent,
} from '#app/catalog/cost-table/profit/records.ts';
import { indiaToday } from '#app/foundation/text/dates.ts';
import { round, sum } from '#sandbox/business/amounts.ts';
import { commissionBooks } from '#sandbox/business/commission-books.ts';
import { commissionSheet } from '#sandbox/business/commission-sheets.ts';
import { grossProfit, orderCost, revenueOf, soldIn } from '#sandbox/business/earnings.ts';
import { orderTotal } from '#sandbox/business/orders.ts';
import type { StoredOrder } from '#sandbox/business/records.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { CATALOGUE_KEEPERS } from './catalogue.ts';

/** What the orders of this month earn, and the agents' part of it. */
export const profitability: Family = (on, store) => {
  const books = commissionBooks(store);
  const { business, products, agents } = books;

  const findAgent = (id: string | null | undefined) => {
    const agent = agents.find((candidate) => candidate.id === id);
    if (!agent) throw new Refusal(404, 'This sales agent no longer exists.');
    return agent;
  };

  // One row of the report. An unknown cost leaves the profit null and sets `hasMissingCost`, so
  // that the row doesn't present the whole sale as profit.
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
      // The first seven characters are the year and month, which is the form the sales and the
      // commission sheets are both asked for.
      const month = indiaToday().slice(0, 7);
      // Used for the whole business and again for each agent, so both are calculated alike. `sold`
      // decides the sales and the gross profit, while `sellers` decides whose commission is taken
      // off; the commission comes from the sheets of the month and not from `sold`.
      const totalsOf = (sold: StoredOrder[], sellers: SalesAgent[]) => {
        const [saleTotal, gross] = [revenueOf(sold), grossProfit(sold, products)];
        const sheets = sellers.map((agent) => commissionSheet(books, agent, month));
        const commissionTotal = round(sum(sheets.map((sheet) => sheet.commissionTotal)));
        return {
          saleTotal,
          // What adds no profit yet, since nobody knows its cost, counts as spent.
          costTotal: round(saleTotal - gross),
          grossProfit: gross,
          commissionTotal,
          netGrossProfit: round(gross - commissionTotal),
        };
      };
      const orders = soldIn(business, month);
      return {
        totals: totalsOf(orders, agents),
        rows: orders.map(orderProfit),
        agents: agents.map((agent): AgentProfit => {
          const { id, fullName, salesAgentCategory } = agent;
          // An order without an agent appears in the totals and the rows but under no agent, so
          // the agents' sales can add up to less than the total.
          const own = orders.filter(({ salesAgentId }) => salesAgentId === id);
          return {
            id,
            name: fullName,
            category: salesAgentCategory,
            orderCount: own.length,
            ...totalsOf(own, [agent]),
          };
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
      // A category that is missing or null clears the agent's category.
      const category = body?.category ?? null;
      // The `value &&` keeps a list entry with an empty value from counting as a match; null is
      // the way to choose no category.
      if (category !== null && !SALES_AGENT_CATEGORIES.some(({ value }) => value && value === category)) {
        throw new Refusal(400, 'There is no such category.');
      }
      // `findAgent` throws before anything is assigned, and the agent is changed in place so that
      // the books see it.
      return Object.assign(findAgent(params.id), { salesAgentCategory: category });
    },
    CATALOGUE_KEEPERS,
  );

  on(
    'PUT',
    '/cost-table/sales-agents/:id/agency-rates-flag',
    ({ params, body }) => {
      // The type is tested instead of the truthiness, since a missing flag would otherwise pass
      // for `false` and the string 'false' for `true`.
      if (typeof body?.enabled !== 'boolean') throw new Refusal(400, 'Say whether it is enabled.');
      return Object.assign(findAgent(params.id), { usesAgencyRatesForCommission: body.enabled });
    },
    CATALOGUE_KEEPERS,
  );
};
