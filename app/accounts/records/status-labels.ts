import type { OrderStatus } from '#app/business/orders/vocabularies.ts';
import type { BadgeTable } from '#app/foundation/ui/badge.tsx';

/** The states of orders in this desk's own words. */
export const DESK_ORDER_STATUS_LABELS = {
  PENDING_APPROVAL: { label: 'Pending Approval', tone: 'grey' },
  APPROVED: { label: 'Approved', tone: 'grey' },
  IN_PRODUCTION: { label: 'In Production', tone: 'amber' },
  READY_FOR_DISPATCH: { label: 'Ready', tone: 'green' },
  PENDING_DISPATCH_APPROVAL: { label: 'Dispatch Approval', tone: 'grey' },
  PARTIALLY_DISPATCHED: { label: 'Partial Dispatch', tone: 'cyan' },
  DISPATCHED: { label: 'Dispatched', tone: 'blue' },
  DELIVERED: { label: 'Delivered', tone: 'emerald' },
  CANCELLED: { label: 'CANCELLED', tone: 'grey' },
  DRAFT: { label: 'DRAFT', tone: 'grey' },
} as const satisfies BadgeTable<OrderStatus>;

/** How far the items of an order are. */
export const DESK_ITEM_STAGE_LABELS = {
  NOT_PRINTED: { label: 'Not Printed', tone: 'grey' },
  PRINTING: { label: 'Printing', tone: 'blue' },
  PROCESSING: { label: 'Processing', tone: 'amber' },
  READY_FOR_DISPATCH: { label: 'Ready for Dispatch', tone: 'green' },
} as const satisfies BadgeTable;
