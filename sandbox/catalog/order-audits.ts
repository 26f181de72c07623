/*
 * Finds the orders that need attention because a product has no cost slabs, no rate slabs, or was
 * bought for more than predicted. Each route starts from the real orders that have items, narrows
 * them to the offending lines and drops an order that has none left. The reports are worked out
 * anew on each request from the products, orders and agents taken from the store, and nothing here
 * changes those records.
 */
import type {
  CostAuditOrder,
  ItemWithIncreasedCost,
  ItemWithoutSlab,
  OrderWithIncreasedCost,
  OrderWithoutCost,
  OrderWithoutRate,
} from '#app/catalog/cost-table/order-audits/records.ts';
import type { CostTableProduct } from '#app/catalog/cost-table/records.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { customerOf, isOrdered, orderTotal } from '#sandbox/business/orders.ts';
import type { Business, StoredItem, StoredOrder } from '#sandbox/business/records.ts';
import type { Family } from '#sandbox/service.ts';
import { CATALOGUE_KEEPERS, sampleProducts } from './catalogue.ts';
import { findProduct, itemCost, sampleSalesAgents } from './cost-table-samples.ts';

/** The orders whose products lack a cost or a sale rate, or cost more than predicted. */
export const orderAudits: Family = (on, store) => {
  const products = store.use(sampleProducts);
  const business = store.use(sampleBusiness);
  const agents = store.use(sampleSalesAgents);

  // The part that the three reports share: who ordered, who sold and the order's total. The routes
  // spread it and add their own list of items.
  const auditedOrder = (order: StoredOrder): CostAuditOrder => {
    const { id, orderNo, status, orderDate, salesAgentId } = order;
    const { businessName, phone } = customerOf(business, order);
    // An order without an agent, or with an id that matches none, shows null instead of failing.
    const salesAgentName = agents.find((agent) => agent.id === salesAgentId)?.fullName ?? null;
    const totalAmount = orderTotal(order);
    return {
      id,
      orderNo,
      status,
      orderDate,
      customerName: businessName,
      customerPhone: phone,
      salesAgentName,
      totalAmount,
    };
  };

  // The same walk serves both missing-slab reports; `slabs` names the list that must be empty for
  // a line to be reported. A product that has at least one slab is left out, whatever quantity the
  // slab covers.
  const itemsWithout = (slabs: 'costSlabs' | 'rateSlabs', { items }: StoredOrder): ItemWithoutSlab[] =>
    items.flatMap((line) => {
      const product = findProduct(products, line.productId);
      if (product[slabs].length > 0) return [];
      const { sizeInches, sides } = product;
      return { ...auditedItem(product, line), sizeInches, sides, unitPrice: line.unitPrice };
    });

  // The items are collected before the filter, because only then is it known whether the order has
  // anything to report.
  on(
    'GET',
    '/cost-table/orders-without-cost',
    (): OrderWithoutCost[] =>
      ordersWithItems(business)
        .map((order) => ({ ...auditedOrder(order), itemsWithNoCost: itemsWithout('costSlabs', order) }))
        .filter(({ itemsWithNoCost }) => itemsWithNoCost.length > 0),
    CATALOGUE_KEEPERS,
  );

  on(
    'GET',
    '/cost-table/orders-without-rate',
    (): OrderWithoutRate[] =>
      ordersWithItems(business)
        .map((order) => ({ ...auditedOrder(order), itemsWithNoRate: itemsWithout('rateSlabs', order) }))
        .filter(({ itemsWithNoRate }) => itemsWithNoRate.length > 0),
    CATALOGUE_KEEPERS,
  );

  on(
    'GET',
    '/cost-table/increased-cost',
    (): OrderWithIncreasedCost[] =>
      ordersWithItems(business).flatMap((order) => {
        // A null from `increasedItem` becomes an empty array, which `flatMap` removes, so `items`
        // holds just the lines that became dearer.
        const items = order.items.flatMap((line) => increasedItem(products, line) ?? []);
        if (items.length === 0) return [];
        const totalIncrease = items.reduce((sum, { increase }) => sum + increase, 0);
        return { ...auditedOrder(order), totalIncrease, itemsWithIncreasedCost: items };
      }),
    CATALOGUE_KEEPERS,
  );
};

/** Real ones, with their items known. */
function ordersWithItems({ orders }: Business): StoredOrder[] {
  return orders.filter((order) => isOrdered(order) && order.items.length > 0);
}

function auditedItem({ id, sku, name, category, gsm }: CostTableProduct, { quantity }: StoredItem) {
  return { productId: id, sku, productName: name, category: category?.name ?? null, gsm, quantity };
}

/**
 * Gives null where there is nothing to compare, either because no cost can be predicted or because
 * the line has not been received, and also where the actual cost is equal or lower.
 */
function increasedItem(products: CostTableProduct[], line: StoredItem): ItemWithIncreasedCost | null {
  const predictedCost = itemCost(line, products);
  if (predictedCost === null || !line.received) return null;
  const increase = line.received.actualCost - predictedCost;
  if (increase <= 0) return null;
  // Multiplying by 1000 before rounding and dividing by 10 after keeps one decimal: 700 predicted
  // and 800 paid is 14.2857…%, shown as 14.3.
  const increasePct = Math.round((increase / predictedCost) * 1000) / 10;
  return {
    ...auditedItem(findProduct(products, line.productId), line),
    ...line.received,
    predictedCost,
    increase,
    increasePct,
  };
}
