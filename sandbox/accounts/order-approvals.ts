/*
 * Shows new orders to accounts and lets them through or calls them off, and keeps the list of
 * accounts that payments go to. An approval first finds a waiting order, then checks its money and
 * its margins, and only then changes anything, so a refusal leaves the order untouched. Sample
 * kits skip production and go straight to dispatch. The money check, the calling off and the
 * reading of reasons are exported, because requests on existing orders follow the same rules.
 */
import type { PendingApprovalOrder } from '#app/accounts/desk/order-approval/records.ts';
import { sampleOfferCodes } from '#sandbox/admin/offer-codes.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import {
  balanceDue,
  changeStatus,
  customerOf,
  findOrder,
  liveItems,
  orderTotal,
  paidAmount,
  verifiedAmount,
} from '#sandbox/business/orders.ts';
import type { StoredItem, StoredOrder } from '#sandbox/business/records.ts';
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { sampleSalesAgents, sampleSettings } from '#sandbox/catalog/cost-table-samples.ts';
import { hasOwnerRights } from '#sandbox/frame/owner-powers.ts';
import { returnPoints } from '#sandbox/marketing/loyalty.ts';
import { type Call, type Family, Refusal, type Store } from '#sandbox/service.ts';
import { checkMargins, lineCost } from './line-costs.ts';
import { tellAgent } from './tell-agent.ts';

/**
 * Shared by the routes of the neighbouring accounts files, so a change here changes who may use
 * those as well.
 */
export const ACCOUNTS_STAFF = { roles: ['ADMIN', 'ACCOUNTS'] };

/** New orders, which accounts lets go to production. */
export const orderApprovals: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const products = store.use(sampleProducts);
  const settings = store.use(sampleSettings);
  const showOrder = approvalView(store);

  on('GET', '/accounts/pending', () => business.orders.filter(isWaiting).map(showOrder), ACCOUNTS_STAFF);

  on('GET', '/accounts/payment-accounts', () => business.paymentAccounts);
  on(
    'POST',
    '/accounts/payment-accounts',
    ({ body }) => {
      // A request without a body is read as an empty one and gets the 400 below.
      const { name, accountType, bankName, accountNumber, ifscCode, upiId } = body ?? {};
      if (!name?.trim() || !accountType) throw new Refusal(400, 'Name and account type are required.');
      const account = { id: `account-${Date.now()}`, name, accountType, bankName, accountNumber, ifscCode, upiId };
      business.paymentAccounts.push(account);
      return account;
    },
    { roles: ['ADMIN'] },
  );

  on(
    'PATCH',
    '/accounts/:id/approve',
    ({ params, body, user }) => {
      const order = findWaiting(params.id);
      // Optional here, unlike a rejection's reason. Blanks alone count as no reason and waive
      // nothing.
      const reason = String(body?.overrideReason ?? '').trim();
      // Comes before the margins and has no regard for the written reason: that excuses a thin
      // margin, not missing money.
      checkMoney(order, orderTotal(order), hasOwnerRights(user, store));
      // Samples and parcel bookings aren't sold for a margin, so theirs is not checked.
      const isSale = !order.isSample && !order.isParcelBooking;
      // Lines under an offer code are left out of the margin check, while the other lines of the
      // same order still have to pass it.
      const lines = liveItems(order).filter(({ offerCodeId }) => !offerCodeId);
      if (isSale && !reason) checkMargins(lines, products, settings);
      if (order.isSample) sendKit(order);
      changeStatus(order, order.isSample ? 'READY_FOR_DISPATCH' : 'APPROVED', user, reason);
    },
    ACCOUNTS_STAFF,
  );

  on(
    'PATCH',
    '/accounts/:id/reject',
    ({ params, body, user }) => {
      const order = findWaiting(params.id);
      // Read before callOff, which would otherwise cancel the items of an order whose rejection is
      // then refused.
      const reason = readReason(body);
      callOff(store, order, user, reason);
      tellAgent(store, order, 'Order rejected', reason);
    },
    ACCOUNTS_STAFF,
  );

  function findWaiting(id: unknown): StoredOrder {
    const order = findOrder(business, id);
    if (!isWaiting(order)) throw new Refusal(409, 'This order no longer waits for approval.');
    return order;
  }
};

/** Nothing of the order is made, and nothing is left to pay for it. */
export function callOff(store: Store, order: StoredOrder, user: Call['user'], reason: string): void {
  // When a cancellation request has already taken the last live item, this loop finds nothing to
  // stamp, and only the status and the points are left to settle.
  for (const item of liveItems(order)) item.cancelledAt = new Date().toISOString();
  changeStatus(order, 'CANCELLED', user, reason);
  returnPoints(store, order);
}

/** Refuses what isn't paid well enough yet. */
export function checkMoney(order: StoredOrder, total: number, isOwner: boolean): void {
  // Holds for the owner too, and comes first because the share below counts verified money only.
  if (hasUnverified(order)) throw new Refusal(409, 'Verify all receipts of this order first.');
  // The total is passed in so that a raised order can be measured by what it will cost. Of 10,000,
  // exactly 4,000 is enough and 3,999 needs the owner.
  if (verifiedAmount(order) < total * 0.4 && !isOwner) {
    throw new Refusal(403, 'Less than 40% has been received. Only the owner can approve this.');
  }
}

export function hasUnverified({ payments }: StoredOrder): boolean {
  // One undecided receipt is enough. An order without receipts gives false and is left to the 40%
  // rule.
  return payments.some(({ verificationStatus }) => verificationStatus === 'PENDING_VERIFICATION');
}

export function readReason(body: Call['body']): string {
  // Trimmed before the test, so a reason of blanks is refused like a missing one.
  const reason = String(body?.reason ?? '').trim();
  if (!reason) throw new Refusal(400, 'A reason is required.');
  return reason;
}

export function isWaiting({ status }: StoredOrder): boolean {
  return status === 'PENDING_APPROVAL';
}

/** Sample kits lie ready; who pays the courier follows from what was paid. */
function sendKit(order: StoredOrder): void {
  // Any payment makes the kit PREPAID; with nothing paid it goes out as COD.
  order.samplePaymentType = paidAmount(order) > 0 ? 'PREPAID' : 'COD';
  for (const item of liveItems(order)) {
    // The items are marked as approved for dispatch at once, so the kit doesn't come up again
    // among the dispatches that wait for accounts.
    Object.assign(item, {
      itemProductionStage: 'READY_FOR_DISPATCH',
      dispatchStatus: 'APPROVED',
      dispatchLocked: true,
    });
  }
}

/** Writes an order as accounts sees it before its approval. */
export function approvalView(store: Store) {
  const business = store.use(sampleBusiness);
  const products = store.use(sampleProducts);
  const agents = store.use(sampleSalesAgents);
  const offerCodes = store.use(sampleOfferCodes);

  // The cost fields are spread in and stay absent when the cost table has no answer, which tells
  // an unknown cost from a cost of 0.
  const showItem = (item: StoredItem): PendingApprovalOrder['items'][number] => ({
    productName: item.productName,
    categoryName: item.categoryName,
    variations: item.variations ?? null,
    artworkNotes: item.artworkNotes,
    sku: item.sku,
    offerCode: offerCodes.find(({ id }) => id === item.offerCodeId) ?? null,
    quantity: item.quantity,
    unitPrice: item.unitPrice,
    lineTotal: item.lineTotal,
    ...lineCost(item, products),
    sizeInches: item.size,
    gsm: item.gsm,
    paper: item.paper,
    sides: item.sides,
    productionNotes: item.productionNotes,
  });

  return (order: StoredOrder): PendingApprovalOrder => {
    const customer = customerOf(business, order);
    const total = orderTotal(order);
    const paid = paidAmount(order);
    // An advance of 2,000 on 8,000 shows as 25; a total of 0 shows as 100, which avoids dividing
    // by zero. The share uses paidAmount, whereas checkMoney weighs verifiedAmount, so the two
    // need not agree. Payment dates are plain days and are written as midnight UTC.
    return {
      id: order.id,
      orderNo: order.orderNo,
      isTest: order.isTest,
      orderDate: order.orderDate,
      customerName: customer.businessName,
      customerPhone: customer.phone,
      customerGstNumber: customer.gstNumber,
      customerAddress: [customer.address, customer.city, customer.state, customer.pincode].filter(Boolean).join(', '),
      salesAgentName: agents.find(({ id }) => id === order.salesAgentId)?.fullName ?? null,
      notes: order.notes,
      totalAmount: total,
      totalPaid: paid,
      balanceDue: balanceDue(order),
      advancePct: total > 0 ? (paid / total) * 100 : 100,
      hasPendingPayments: hasUnverified(order),
      items: liveItems(order).map(showItem),
      payments: order.payments.map(
        ({ id, paymentDate, method, paymentAccountId, referenceNumber, notes, amount, verificationStatus }) => ({
          id,
          date: `${paymentDate}T00:00:00.000Z`,
          method,
          accountName: business.paymentAccounts.find((account) => account.id === paymentAccountId)?.name ?? null,
          referenceNumber,
          notes,
          amount,
          verificationStatus,
        }),
      ),
    };
  };
}
