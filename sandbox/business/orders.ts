import { randomUUID } from 'node:crypto';
import type { Call } from '#sandbox/service.ts';
import { Refusal } from '#sandbox/service.ts';
import { round, sum } from './amounts.ts';
import type {
  Business,
  StoredCustomer,
  StoredDispatchRequest,
  StoredItem,
  StoredLogEntry,
  StoredOrder,
  StoredPayment,
} from './records.ts';

// What several families ask of the orders, so that an order means the same at every desk.

export function findOrder(business: Business, id: unknown): StoredOrder {
  const order = business.orders.find((candidate) => candidate.id === id);
  if (!order) throw new Refusal(404, 'This order no longer exists.');
  return order;
}

export function findItem(business: Business, id: unknown): { order: StoredOrder; item: StoredItem } {
  for (const order of business.orders) {
    const item = order.items.find((candidate) => candidate.id === id);
    if (item) return { order, item };
  }
  throw new Refusal(404, 'This order item no longer exists.');
}

export function customerOf({ customers }: Pick<Business, 'customers'>, { customerId }: StoredOrder): StoredCustomer {
  const customer = customers.find(({ id }) => id === customerId);
  if (!customer) throw new Error(`Order without its customer ${customerId}`);
  return customer;
}

/** Neither a test nor a draft that went into another order. */
export function isOrdered({ status, isTest }: StoredOrder): boolean {
  return status !== 'DRAFT' && !isTest;
}

/** The items that are still to be made, sent and paid. */
export function liveItems({ items }: Pick<StoredOrder, 'items'>): StoredItem[] {
  return items.filter(({ cancelledAt }) => !cancelledAt);
}

export function orderTotal(order: StoredOrder): number {
  return order.imported?.total ?? round(itemsTotal(order) - pointsDiscount(order));
}

/** What loyalty points take off: at most all that there is to pay. */
export function pointsDiscount(order: StoredOrder): number {
  return Math.min(order.redeemedPoints ?? 0, itemsTotal(order));
}

/** What the customer pays for an item. Points pay for the first ones, so that all parcels together cost the total. */
export function itemPrice(order: StoredOrder, item: StoredItem): number {
  const before = itemsTotal({ items: order.items.slice(0, order.items.indexOf(item)) });
  const pointsLeft = Math.max(0, pointsDiscount(order) - before);
  return round(item.lineTotal - Math.min(pointsLeft, item.lineTotal));
}

function itemsTotal(order: Pick<StoredOrder, 'items'>): number {
  return round(sum(liveItems(order).map(({ lineTotal }) => lineTotal)));
}

/** What has left of an order, as the customer pays it. */
export function dispatchedValue(order: StoredOrder): number {
  const sent = order.items.filter(({ dispatchStatus }) => dispatchStatus === 'DISPATCHED');
  return round(sum(sent.map((item) => itemPrice(order, item))));
}

/** What a payment pays of its order. */
export function paidBy({ amount, forCourier = 0 }: StoredPayment): number {
  return round(amount - forCourier);
}

export function paidAmount({ payments }: StoredOrder): number {
  return round(sum(payments.map(paidBy)));
}

/** What accounts has found of it. */
export function verifiedAmount({ payments }: StoredOrder): number {
  const verified = payments.filter(({ verificationStatus }) => verificationStatus === 'VERIFIED');
  return round(sum(verified.map(paidBy)));
}

export function balanceDue(order: StoredOrder): number {
  return round(orderTotal(order) + (order.notedAmount ?? 0) - paidAmount(order));
}

/** The same as far as accounts has found the money. */
export function owedFor(order: StoredOrder): number {
  return round(orderTotal(order) + (order.notedAmount ?? 0) - verifiedAmount(order));
}

/**
 * What is left to pay of the courier's charge for the goods that are to leave, after what was taken for it in advance.
 * The first parcel pays it, if they leave in several.
 */
export function netCourierCharge(order: StoredOrder, request = order.approvedDispatch): number {
  const isOpen = request && !hasBegun(order, request);
  return isOpen ? round(Math.max(0, request.courierCharges - request.courierAdvance)) : 0;
}

/** Whether goods of a request have left. */
export function hasBegun({ items }: StoredOrder, { itemIds }: StoredDispatchRequest): boolean {
  return items.some(({ id, dispatchStatus }) => dispatchStatus === 'DISPATCHED' && itemIds.includes(id));
}

/** Ready, and in no dispatch request yet. */
export function isReadyToSend(item: StoredItem): boolean {
  return item.itemProductionStage === 'READY_FOR_DISPATCH' && !item.dispatchLocked && !item.cancelledAt;
}

/** Moves an order on, and writes it into its journey. */
export function changeStatus(order: StoredOrder, toStatus: string, user: Call['user'], reason?: string): void {
  if (order.status === toStatus) return;
  order.log.push({
    id: randomUUID(),
    fromStatus: order.status,
    toStatus,
    changedBy: user.fullName,
    changedAt: new Date().toISOString(),
    ...(reason ? { reason } : {}),
  });
  order.status = toStatus;
}

/** Writes into an order's journey what leaves its status as it is: a payment, a file, a sheet that moved on. */
export function noteInJourney(
  order: StoredOrder,
  user: Pick<Call['user'], 'fullName'>,
  details: Pick<StoredLogEntry, 'reason' | 'metadata'> & Partial<Pick<StoredLogEntry, 'changedAt'>>,
): void {
  order.log.push({
    id: randomUUID(),
    fromStatus: order.status,
    toStatus: order.status,
    changedBy: user.fullName,
    changedAt: new Date().toISOString(),
    ...details,
  });
}

/** After an item has moved on the production floor its order follows: into production, then to "ready". */
export function followItems(order: StoredOrder, user: Call['user']): void {
  if (!['APPROVED', 'IN_PRODUCTION', 'READY_FOR_DISPATCH'].includes(order.status)) return;
  const items = liveItems(order);
  const isReady = items.length > 0 && items.every((item) => item.itemProductionStage === 'READY_FOR_DISPATCH');
  const hasBegun = items.some((item) => item.productionCategory || item.itemProductionStage !== 'NOT_PRINTED');
  changeStatus(order, isReady ? 'READY_FOR_DISPATCH' : hasBegun ? 'IN_PRODUCTION' : 'APPROVED', user);
}
