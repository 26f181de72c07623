/*
 * Lists the orders that have items waiting for accounts to let them go, and approves or rejects
 * what was asked. Both decisions pass through findWaiting, which judges by the items and not by
 * the order's status. Approval carries the order's dispatchRequest over into approvedDispatch and
 * marks the waiting items; rejection drops the request, frees the items and sends the order back
 * to APPROVED. Either way no item is left waiting, so a second decision on the same request meets
 * a 409.
 */
import type { PendingDispatchOrder } from '#app/accounts/desk/dispatch-approval/records.ts';
import { round } from '#sandbox/business/amounts.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import {
  changeStatus,
  customerOf,
  findOrder,
  hasBegun,
  netCourierCharge,
  orderTotal,
  owedFor,
  verifiedAmount,
} from '#sandbox/business/orders.ts';
import type { StoredDispatchRequest, StoredItem, StoredOrder } from '#sandbox/business/records.ts';
import { sampleSalesAgents } from '#sandbox/catalog/cost-table-samples.ts';
import { type Call, type Family, Refusal, type Store } from '#sandbox/service.ts';
import { ACCOUNTS_STAFF, readReason } from './order-approvals.ts';
import { tellAgent } from './tell-agent.ts';

/** What sales wants to send. The dispatch desk gets what accounts approves. */
export const dispatchApprovals: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const showOrder = dispatchView(store);

  on('GET', '/accounts/pending-dispatch', () => business.orders.filter(asksForDispatch).map(showOrder), ACCOUNTS_STAFF);

  on(
    'PATCH',
    '/accounts/:id/approve-dispatch',
    ({ params, user }) => approveDispatch(findWaiting(params.id), user),
    ACCOUNTS_STAFF,
  );

  on(
    'PATCH',
    '/accounts/:id/reject-dispatch',
    ({ params, body, user }) => {
      const order = findWaiting(params.id);
      // Read before anything is changed: a missing reason throws here and leaves the request as it
      // was.
      const reason = readReason(body);
      // With dispatchStatus back at null the items no longer count as waiting, and the order drops
      // out of the pending list.
      for (const item of waitingItems(order)) Object.assign(item, { dispatchStatus: null, dispatchLocked: false });
      order.dispatchRequest = undefined;
      changeStatus(order, 'APPROVED', user, reason);
      tellAgent(store, order, 'Dispatch rejected', reason);
    },
    ACCOUNTS_STAFF,
  );

  function findWaiting(id: unknown): StoredOrder {
    const order = findOrder(business, id);
    if (!asksForDispatch(order)) throw new Refusal(409, 'This dispatch has already been decided.');
    return order;
  }
};

/** Hands to the dispatch desk what was asked for. What still lies there of an earlier request leaves with it. */
export function approveDispatch(order: StoredOrder, user: Call['user']): void {
  const { dispatchRequest: request, approvedDispatch: earlier } = order;
  // Two requests are joined only while the earlier one has not begun. If there is no earlier one,
  // or it has begun, the new request simply takes its place.
  const isBoth = request && earlier && !hasBegun(order, earlier);
  order.approvedDispatch = isBoth ? joinRequests(earlier, request) : request;
  // The filter hands back its own array, so changing the status inside the loop skips no item.
  for (const item of waitingItems(order)) item.dispatchStatus = 'APPROVED';
  changeStatus(order, 'READY_FOR_DISPATCH', user, 'Dispatch approved');
}

function joinRequests(earlier: StoredDispatchRequest, request: StoredDispatchRequest): StoredDispatchRequest {
  // Type, photos, notes and whatever else isn't named below come from the later request, since it
  // is spread first. Charges of 120.50 and 80 become 200.50. One COD request makes the whole
  // parcel COD, and a missing codAmount counts as 0, so null and 500 give 500.
  return {
    ...request,
    itemIds: [...earlier.itemIds, ...request.itemIds],
    courierCharges: round(earlier.courierCharges + request.courierCharges),
    courierAdvance: round(earlier.courierAdvance + request.courierAdvance),
    isCod: earlier.isCod || request.isCod,
    codAmount: round((earlier.codAmount ?? 0) + (request.codAmount ?? 0)),
  };
}

/** Whether accounts has yet to let some of it go. Its status may tell of an earlier parcel, which has left meanwhile. */
export function asksForDispatch(order: StoredOrder): boolean {
  return waitingItems(order).length > 0;
}

function waitingItems({ items }: StoredOrder): StoredItem[] {
  // A cancelled item may still carry PENDING_APPROVAL, so both are tested; otherwise it would keep
  // its order in the list.
  return items.filter(({ dispatchStatus, cancelledAt }) => dispatchStatus === 'PENDING_APPROVAL' && !cancelledAt);
}

function dispatchView(store: Store) {
  const business = store.use(sampleBusiness);
  const agents = store.use(sampleSalesAgents);
  return (order: StoredOrder): PendingDispatchOrder => {
    const customer = customerOf(business, order);
    const { dispatchRequest: request } = order;
    const total = orderTotal(order);
    const paid = verifiedAmount(order);
    // Null means that no courier was asked for, which differs from a courier that charges 0.
    const courierCharge = request?.dispatchType === 'COURIER' ? request.courierCharges : null;
    const chargeLeft = netCourierCharge(order, request);
    // Amounts cover the whole order, while the items are only those that wait. With a charge of
    // 200 of which 150 is left, the credit applied is 50. COD wins over CREDIT when a request has
    // both.
    return {
      id: order.id,
      orderNo: order.orderNo,
      isTest: order.isTest,
      orderDate: order.orderDate,
      dispatchSubmittedAt: request?.submittedAt,
      customerName: customer.businessName,
      customerPhone: customer.phone,
      customerAddress: [customer.address, customer.city, customer.state, customer.pincode].filter(Boolean).join(', '),
      salesAgentName: agents.find(({ id }) => id === order.salesAgentId)?.fullName,
      paymentType: request?.isCod ? 'COD' : request?.isCredit ? 'CREDIT' : 'PREPAID',
      totalAmount: total,
      totalPaid: paid,
      balanceDue: owedFor(order),
      courierCharge,
      courierCreditApplied: round((courierCharge ?? 0) - chargeLeft),
      netCourierCharge: courierCharge === null ? undefined : chargeLeft,
      codAmount: request?.codAmount ?? null,
      items: waitingItems(order).map((item) => ({
        productName: item.productName,
        sizeInches: item.size,
        gsm: item.gsm,
        paper: item.paper,
        sides: item.sides,
        printingType: item.productionCategory === 'INHOUSE' ? 'Digital' : 'Offset',
        quantity: item.quantity,
        lineTotal: item.lineTotal,
      })),
      dispatchProductPhoto: request?.productPhoto,
      dispatchBillPhoto: request?.billPhoto,
      notes: request?.notes,
    };
  };
}
