import type { OrderStatus } from '#app/business/orders/vocabularies.ts';
import type { BadgeTable } from '#app/foundation/ui/badge.tsx';

/** An order that an audit of the order book has found. Amounts are rupees. */
export type CostAuditOrder = {
  id: string;
  orderNo: string;
  status: string;
  customerName: string;
  customerPhone?: string | null;
  salesAgentName?: string | null;
  /** An instant. */
  orderDate: string;
  totalAmount: number;
};

export type OrderWithoutCost = CostAuditOrder & { itemsWithNoCost: ItemWithoutSlab[] };

export type OrderWithoutRate = CostAuditOrder & { itemsWithNoRate: ItemWithoutSlab[] };

export type OrderWithIncreasedCost = CostAuditOrder & {
  /** The sum of its items' increases. */
  totalIncrease: number;
  itemsWithIncreasedCost: ItemWithIncreasedCost[];
};

export type AuditedItem = {
  productId: string;
  sku: string;
  productName: string;
  /** The category's name. */
  category?: string | null;
  gsm: number;
  quantity: number;
};

/** An item whose product has no cost slabs, or no sale-rate slabs. */
export type ItemWithoutSlab = AuditedItem & {
  sizeInches: string;
  sides: string;
  /** What the customer pays for one unit. */
  unitPrice: number;
};

/** An item for which outside vendors took more than its product's cost slabs predict. */
export type ItemWithIncreasedCost = AuditedItem & {
  predictedCost: number;
  /** As entered when the job work was received. */
  actualCost: number;
  vendors?: string[] | null;
  invoiceNumbers?: string[] | null;
  increase: number;
  increasePct?: number | null;
};

export const AUDITED_ORDER_STATUSES = {
  PENDING_APPROVAL: { label: 'PENDING APPROVAL', tone: 'amber' },
  APPROVED: { label: 'APPROVED', tone: 'green' },
  IN_PRODUCTION: { label: 'IN PRODUCTION', tone: 'blue' },
  READY_FOR_DISPATCH: { label: 'READY FOR DISPATCH', tone: 'green' },
  PENDING_DISPATCH_APPROVAL: { label: 'PENDING DISPATCH APPROVAL', tone: 'grey' },
  PARTIALLY_DISPATCHED: { label: 'PARTIALLY DISPATCHED', tone: 'grey' },
  DISPATCHED: { label: 'DISPATCHED', tone: 'green' },
  DELIVERED: { label: 'DELIVERED', tone: 'green' },
  CANCELLED: { label: 'CANCELLED', tone: 'red' },
  REJECTED: { label: 'REJECTED', tone: 'red' },
  DRAFT: { label: 'DRAFT', tone: 'grey' },
} as const satisfies BadgeTable<OrderStatus | 'REJECTED'>;
