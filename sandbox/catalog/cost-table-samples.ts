import { findCoveringSlab } from '#app/catalog/cost-table/covering-slab.ts';
import type { SalesAgent } from '#app/catalog/cost-table/profit/records.ts';
import { type CostTableProduct, type CostTableSettings, DEFAULT_SETTINGS } from '#app/catalog/cost-table/records.ts';
import { Refusal } from '#sandbox/service.ts';

/** What the families of the cost table share beside the catalogue: the rules, and orders to judge by them. */

export const sampleSettings = (): CostTableSettings => ({ ...DEFAULT_SETTINGS });

export const sampleSalesAgents = (): SalesAgent[] => [
  {
    id: 'user-3',
    fullName: 'Ritu Sharma',
    email: 'sales-agent@quenvale.test',
    salesAgentCategory: 'A',
    usesAgencyRatesForCommission: false,
  },
  {
    id: 'user-10',
    fullName: 'Neha Kulkarni',
    email: 'designated@quenvale.test',
    salesAgentCategory: 'D',
    usesAgencyRatesForCommission: true,
  },
  {
    id: 'user-2',
    fullName: 'Farhan Qureshi',
    email: 'agent@quenvale.test',
    salesAgentCategory: null,
    usesAgencyRatesForCommission: false,
  },
];

export type SampleOrder = {
  id: string;
  orderNo: string;
  status: string;
  customerName: string;
  customerPhone: string | null;
  salesAgentId: string | null;
  /** An instant. */
  orderDate: string;
  lines: SampleOrderLine[];
};

export type SampleOrderLine = {
  productId: string;
  quantity: number;
  /** What the customer pays for one unit. */
  unitPrice: number;
  /** What outside vendors took for the whole line, once their work was received. */
  received?: { actualCost: number; vendors: string[]; invoiceNumbers: string[] };
};

export const sampleOrders = (): SampleOrder[] => [
  {
    // Without cost: one product twice, another once. Without rate: the first of them.
    id: 'order-1',
    orderNo: 'QV-2041',
    status: 'PENDING_APPROVAL',
    customerName: 'Sharma Sweets',
    customerPhone: '9820012345',
    salesAgentId: 'user-3',
    orderDate: '2026-12-21T06:15:00.000Z',
    lines: [
      { productId: 'product-7', quantity: 2000, unitPrice: 3.2 },
      { productId: 'product-7', quantity: 5000, unitPrice: 2.9 },
      { productId: 'product-9', quantity: 1000, unitPrice: 4.5 },
    ],
  },
  {
    // Without rate only.
    id: 'order-2',
    orderNo: 'QV-2038',
    status: 'IN_PRODUCTION',
    customerName: 'Lotus Dental Care',
    customerPhone: '9867054321',
    salesAgentId: 'user-10',
    orderDate: '2026-12-18T10:40:00.000Z',
    lines: [
      { productId: 'product-8', quantity: 5, unitPrice: 150 },
      { productId: 'product-1', quantity: 1000, unitPrice: 1 },
    ],
  },
  {
    // Vendors took more than predicted for the first product, less for the second.
    id: 'order-3',
    orderNo: 'QV-2033',
    status: 'READY_FOR_DISPATCH',
    customerName: 'Patel & Sons Jewellers',
    customerPhone: null,
    salesAgentId: 'user-2',
    orderDate: '2026-12-14T05:05:00.000Z',
    lines: [
      {
        productId: 'product-6',
        quantity: 3000,
        unitPrice: 2.4,
        received: { actualCost: 5200, vendors: ['Om Offset', 'Balaji Cutting'], invoiceNumbers: ['OM/812', 'BC-77'] },
      },
      {
        productId: 'product-4',
        quantity: 2000,
        unitPrice: 1.2,
        received: { actualCost: 1100, vendors: ['Om Offset'], invoiceNumbers: [] },
      },
    ],
  },
  {
    // Its cost slab holds the price of a batch, so the cost is far above the sale.
    id: 'order-4',
    orderNo: 'QV-2027',
    status: 'DELIVERED',
    customerName: 'Sunrise Coaching Classes',
    customerPhone: '9930067890',
    salesAgentId: null,
    orderDate: '2026-12-09T12:20:00.000Z',
    lines: [{ productId: 'product-5', quantity: 500, unitPrice: 1.9 }],
  },
  {
    // Complete, and sound.
    id: 'order-5',
    orderNo: 'QV-2019',
    status: 'DISPATCHED',
    customerName: 'Green Leaf Pharmacy',
    customerPhone: '9819045678',
    salesAgentId: 'user-3',
    orderDate: '2026-12-03T08:55:00.000Z',
    lines: [
      { productId: 'product-1', quantity: 5000, unitPrice: 0.84 },
      { productId: 'product-2', quantity: 2000, unitPrice: 0.95 },
    ],
  },
];

/** What the customer pays for the whole order. */
export function orderTotal({ lines }: SampleOrder): number {
  return lines.reduce((total, { quantity, unitPrice }) => total + quantity * unitPrice, 0);
}

/** What one unit is predicted to cost in an order of this quantity; null where no slab holds for it. */
export function predictUnitCost(product: CostTableProduct, quantity: number): number | null {
  return findCoveringSlab(product.costSlabs, quantity)?.unitPrice ?? null;
}

export function findProduct(products: CostTableProduct[], id: unknown): CostTableProduct {
  const found = products.find((product) => product.id === id);
  if (!found) throw new Refusal(404, 'This product no longer exists.');
  return found;
}
