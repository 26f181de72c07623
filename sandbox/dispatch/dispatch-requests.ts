import { DISPATCH_TYPES } from '#app/business/orders/vocabularies.ts';
import type { DispatchOutcome, DispatchRequest } from '#app/orders/list/dispatch/dispatch-request.ts';
import { asksForDispatch } from '#sandbox/accounts/dispatch-approvals.ts';
import { round, sum } from '#sandbox/business/amounts.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { balanceDue, changeStatus, findOrder, isReadyToSend, liveItems } from '#sandbox/business/orders.ts';
import type { StoredItem, StoredOrder } from '#sandbox/business/records.ts';
import { hasOwnerRights } from '#sandbox/frame/owner-powers.ts';
import { bookPayment, readPayment } from '#sandbox/orders/payments.ts';
import { type Family, Refusal } from '#sandbox/service.ts';

/** What sales hands over to leave the house. It waits for accounts, and its items are locked until accounts rejects it. */
export const dispatchRequests: Family = (on, store) => {
  const business = store.use(sampleBusiness);

  on('POST', '/orders/submit-dispatch-batch', ({ body, user }): DispatchOutcome => {
    const { orderIds, itemIdsByOrder, ...request }: DispatchRequest = body ?? {};
    if (!Array.isArray(orderIds) || orderIds.length === 0) throw new Refusal(400, 'Select at least one order.');
    if (!DISPATCH_TYPES.includes(request.dispatchType)) throw new Refusal(400, 'Choose how the goods leave.');
    if (request.isCredit && !hasOwnerRights(user, store)) {
      throw new Refusal(403, 'Only the owner can let goods leave on credit.');
    }
    const orders = orderIds.map((id) => findOrder(business, id));
    if (orders.some(({ customerId }) => customerId !== orders[0]?.customerId)) {
      throw new Refusal(400, 'Orders of different customers cannot leave in one parcel.');
    }
    const isPrepaid = !request.isCod && !request.isCredit;
    const { paymentMethod: method, paymentAccountId, paymentReference: referenceNumber } = request;
    // Checked before anything is changed; each order has an amount of its own.
    const receipt = isPrepaid && readPayment(business, { amount: 1, method, paymentAccountId, referenceNumber });

    const parts = orders.map((order) => {
      const items = chosenItems(order, itemIdsByOrder?.[order.id]);
      return { order, items, reason: whyNot(order, items) };
    });
    const accepted = parts.filter(({ reason }) => !reason);
    const acceptedOrders = accepted.map(({ order }) => order);
    const owed = acceptedOrders.map((order) => Math.max(0, balanceDue(order)));
    const advances = acceptedOrders.map(courierAdvance);
    // Each advance pays for the courier of its own order, and only the rest is for all of them.
    const paid = Math.min(request.courierCharges, sum(advances));
    const paidParts = divide(paid, advances);
    const openParts = divide(request.courierCharges - paid, owed);
    const codAmounts = request.codAmount === undefined ? [] : divide(request.codAmount, owed);

    for (const [index, { order, items }] of accepted.entries()) {
      for (const item of items) Object.assign(item, { dispatchStatus: 'PENDING_APPROVAL', dispatchLocked: true });
      order.dispatchRequest = {
        ...request,
        courierCharges: round((paidParts[index] ?? 0) + (openParts[index] ?? 0)),
        courierAdvance: advances[index] ?? 0,
        codAmount: codAmounts[index],
        itemIds: items.map(({ id }) => id),
        submittedAt: new Date().toISOString(),
        submittedBy: user.fullName,
      };
      const amount = balanceDue(order);
      if (receipt && amount > 0) bookPayment(order, { ...receipt, amount }, user);
      changeStatus(order, 'PENDING_DISPATCH_APPROVAL', user, 'Handed in for dispatch');
    }
    const skipped = parts.filter(({ reason }) => reason);
    return {
      processedOrders: accepted.length,
      skipped: skipped.map(({ order, reason }) => ({ orderNumber: order.orderNo, reason })),
    };
  });
};

/** What was taken for the courier in advance. It pays for the first parcel alone, also while that is still here. */
function courierAdvance(order: StoredOrder): number {
  return liveItems(order).some(({ dispatchStatus }) => dispatchStatus) ? 0 : (order.courierChargeQuoted ?? 0);
}

/** A sum for all that leaves, by the share of each order. What can't be divided goes to the last one. */
function divide(total: number, shares: number[]): number[] {
  const all = sum(shares);
  const parts = shares.slice(0, -1).map((own) => round(total * (all > 0 ? own / all : 1 / shares.length)));
  return [...parts, round(total - sum(parts))];
}

/** Without a choice everything that is ready. */
function chosenItems({ items }: StoredOrder, itemIds: string[] | undefined): StoredItem[] {
  return itemIds ? items.filter(({ id }) => itemIds.includes(id)) : items.filter(isReadyToSend);
}

function whyNot(order: StoredOrder, items: StoredItem[]): string {
  if (asksForDispatch(order)) return 'An earlier dispatch request still waits at accounts';
  const late = items.find((item) => !isReadyToSend(item));
  if (late) return `${late.productName} is not ready for dispatch, or already part of a request`;
  return items.length === 0 ? 'No item is ready for dispatch' : '';
}
