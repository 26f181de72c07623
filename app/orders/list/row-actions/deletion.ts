import type { OrderListRow } from '#app/business/orders/orders.ts';

/** How a person may delete an order: after a plain question, or by force, which is confirmed with the order's number. */
export type Deletion = { label: string; isForced: boolean };

export function deletionOf({ isTest, status }: OrderListRow, isAdmin: boolean): Deletion | null {
  if (isTest) return { label: 'Delete Test Order', isForced: false };
  if (status === 'PENDING_APPROVAL') return { label: 'Delete Order', isForced: false };
  return isAdmin ? { label: 'Delete Order (admin override)', isForced: true } : null;
}
