import type {
  CostAuditOrder,
  ItemWithIncreasedCost,
  ItemWithoutSlab,
  OrderWithIncreasedCost,
  OrderWithoutCost,
  OrderWithoutRate,
} from '#app/catalog/cost-table/order-audits/records.ts';
import type { CostTableProduct } from '#app/catalog/cost-table/records.ts';
import type { Family } from '#sandbox/service.ts';
import { CATALOGUE_KEEPERS, sampleProducts } from './catalogue.ts';
import {
  findProduct,
  orderTotal,
  predictUnitCost,
  type SampleOrder,
  type SampleOrderLine,
  sampleOrders,
  sampleSalesAgents,
} from './cost-table-samples.ts';

/** The orders whose products lack a cost or a sale rate, or cost more than predicted. */
export const orderAudits: Family = (on, store) => {
  const products = store.use(sampleProducts);
  const orders = store.use(sampleOrders);
  const agents = store.use(sampleSalesAgents);

  const auditedOrder = (order: SampleOrder): CostAuditOrder => {
    const { lines: _, salesAgentId, ...details } = order;
    const salesAgentName = agents.find(({ id }) => id === salesAgentId)?.fullName ?? null;
    return { ...details, salesAgentName, totalAmount: orderTotal(order) };
  };

  const itemsWithout = (slabs: 'costSlabs' | 'rateSlabs', { lines }: SampleOrder): ItemWithoutSlab[] =>
    lines.flatMap((line) => {
      const product = findProduct(products, line.productId);
      if (product[slabs].length > 0) return [];
      const { sizeInches, sides } = product;
      return { ...auditedItem(product, line), sizeInches, sides, unitPrice: line.unitPrice };
    });

  on(
    'GET',
    '/cost-table/orders-without-cost',
    (): OrderWithoutCost[] =>
      orders
        .map((order) => ({ ...auditedOrder(order), itemsWithNoCost: itemsWithout('costSlabs', order) }))
        .filter(({ itemsWithNoCost }) => itemsWithNoCost.length > 0),
    CATALOGUE_KEEPERS,
  );

  on(
    'GET',
    '/cost-table/orders-without-rate',
    (): OrderWithoutRate[] =>
      orders
        .map((order) => ({ ...auditedOrder(order), itemsWithNoRate: itemsWithout('rateSlabs', order) }))
        .filter(({ itemsWithNoRate }) => itemsWithNoRate.length > 0),
    CATALOGUE_KEEPERS,
  );

  on(
    'GET',
    '/cost-table/increased-cost',
    (): OrderWithIncreasedCost[] =>
      orders.flatMap((order) => {
        const items = order.lines.flatMap((line) => increasedItem(findProduct(products, line.productId), line) ?? []);
        if (items.length === 0) return [];
        const totalIncrease = items.reduce((sum, { increase }) => sum + increase, 0);
        return { ...auditedOrder(order), totalIncrease, itemsWithIncreasedCost: items };
      }),
    CATALOGUE_KEEPERS,
  );
};

function auditedItem({ id, sku, name, category, gsm }: CostTableProduct, { quantity }: SampleOrderLine) {
  return { productId: id, sku, productName: name, category: category?.name ?? null, gsm, quantity };
}

function increasedItem(product: CostTableProduct, line: SampleOrderLine): ItemWithIncreasedCost | null {
  const unitCost = predictUnitCost(product, line.quantity);
  if (unitCost === null || !line.received) return null;
  const predictedCost = unitCost * line.quantity;
  const increase = line.received.actualCost - predictedCost;
  if (increase <= 0) return null;
  const increasePct = Math.round((increase / predictedCost) * 1000) / 10;
  return { ...auditedItem(product, line), ...line.received, predictedCost, increase, increasePct };
}
