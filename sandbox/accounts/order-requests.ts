/*
 * Lets accounts decide on two kinds of requests that are kept on the order itself: cancelling some
 * or all of its items, and an upsell that changes items or adds new ones. The lists work out what
 * each request would do to the total without touching the order. A decision finds the request,
 * makes its checks, changes the items if approved, and clears the request, so that a second
 * decision meets a 409. Approvals share the money and margin rules of new orders.
 */
import type { CancellationRow, UpsellLine, UpsellRow } from '#app/accounts/desk/order-approval/records.ts';
import { round } from '#sandbox/business/amounts.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { newItem } from '#sandbox/business/new-order.ts';
import {
  customerOf,
  findOrder,
  followItems,
  liveItems,
  noteInJourney,
  orderTotal,
  verifiedAmount,
} from '#sandbox/business/orders.ts';
import type { StoredItem, StoredOrder, StoredUpsell } from '#sandbox/business/records.ts';
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { findProduct, sampleSalesAgents, sampleSettings } from '#sandbox/catalog/cost-table-samples.ts';
import { hasOwnerRights } from '#sandbox/frame/owner-powers.ts';
import { returnPoints } from '#sandbox/marketing/loyalty.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { checkMargins, lineCost } from './line-costs.ts';
import { ACCOUNTS_STAFF, callOff, checkMoney, hasUnverified, readReason } from './order-approvals.ts';
import { tellAgent } from './tell-agent.ts';

/** What sales agents ask for their orders: to cancel and to raise them. A request has the id of its order. */
export const orderRequests: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const products = store.use(sampleProducts);
  const settings = store.use(sampleSettings);
  const agents = store.use(sampleSalesAgents);

  const headOf = (order: StoredOrder) => ({
    id: order.id,
    orderNo: order.orderNo,
    customerName: customerOf(business, order).businessName,
    salesAgentName: agents.find(({ id }) => id === order.salesAgentId)?.fullName ?? null,
    orderTotal: orderTotal(order),
  });

  on(
    'GET',
    '/accounts/pending-cancellations',
    () =>
      business.orders.flatMap((order): CancellationRow[] => {
        const { cancellation } = order;
        if (!cancellation) return [];
        // Only items that are still live are listed, even if the request names one that was
        // cancelled in the meantime.
        const items = cancelledItems(order, cancellation.itemIds);
        const others = order.items.filter((item) => !items.includes(item));
        // The amount is the order's total less its total without these items, not a sum of their
        // lines, so whatever else orderTotal depends on is counted too. A total of 5,000 that
        // would fall to 3,800 shows 1,200.
        return [
          {
            ...headOf(order),
            isWholeOrder: cancellation.itemIds === null,
            items: items.map(({ productName, quantity, lineTotal }) => ({ productName, quantity, lineTotal })),
            amountAffected: round(orderTotal(order) - orderTotal({ ...order, items: others })),
            reason: cancellation.reason,
            requestedByName: cancellation.requestedBy,
            requestedAt: cancellation.requestedAt,
          },
        ];
      }),
    ACCOUNTS_STAFF,
  );

  on(
    'PATCH',
    '/accounts/:id/approve-cancellation',
    ({ params, user }) => {
      const { order, cancellation } = findCancellation(params.id);
      // Has to come before the count of live items below, which decides whether anything of the
      // order remains.
      for (const item of cancelledItems(order, cancellation.itemIds)) item.cancelledAt = new Date().toISOString();
      // The request was taken out into its own variable above, so its reason can still be used
      // after this.
      order.cancellation = null;
      // With nothing left, the whole order is called off, even if the request named its items one
      // by one. callOff returns the points itself, which is why only the other branch does so
      // here.
      if (liveItems(order).length === 0) callOff(store, order, user, cancellation.reason);
      else {
        noteInJourney(order, user, { reason: `Items cancelled: ${cancellation.reason}` });
        returnPoints(store, order);
      }
    },
    ACCOUNTS_STAFF,
  );

  on(
    'PATCH',
    '/accounts/:id/reject-cancellation',
    ({ params, body, user }) => {
      const { order } = findCancellation(params.id);
      // Stands before the request is cleared, so that a rejection without a reason leaves it open.
      const reason = readReason(body);
      order.cancellation = null;
      noteInJourney(order, user, { reason: `Cancellation rejected: ${reason}` });
      tellAgent(store, order, 'Cancellation rejected', reason);
    },
    ACCOUNTS_STAFF,
  );

  const showUpsell = (order: StoredOrder, upsell: StoredUpsell): UpsellRow => {
    // Each live item is paired with its raised copy or null. That splits them below: null goes to
    // existingItems, a copy goes to itemChanges with the old figures beside the new.
    const items = liveItems(order).map((item) => ({ item, raised: raise(item, upsell) }));
    const showLine = (item: StoredItem): UpsellLine => ({
      itemId: item.id,
      productName: item.productName,
      sizeInches: item.size,
      gsm: item.gsm,
      sides: item.sides,
      quantity: item.quantity,
      unitPrice: item.unitPrice,
      lineTotal: item.lineTotal,
      ...lineCost(item, products),
    });
    // Comes from the same function that the approval checks against, so accounts sees the total
    // that the 40% rule will use.
    const newTotal = upsoldTotal(order, upsell);
    return {
      ...headOf(order),
      orderStatus: order.status,
      addedAmount: round(newTotal - orderTotal(order)),
      newTotal,
      verifiedPaid: verifiedAmount(order),
      hasPendingPayments: hasUnverified(order),
      requestedByName: upsell.requestedBy,
      requestedAt: upsell.requestedAt,
      existingItems: items.filter(({ raised }) => !raised).map(({ item }) => showLine(item)),
      itemChanges: items.flatMap(({ item, raised }) =>
        raised
          ? {
              ...showLine(raised),
              fromQuantity: item.quantity,
              fromUnitPrice: item.unitPrice,
              fromLineTotal: item.lineTotal,
              itemProductionStage: item.itemProductionStage,
            }
          : [],
      ),
      newItems: upsell.newItems.map((item) => ({ ...showLine(item), productionNotes: item.productionNotes })),
    };
  };

  on(
    'GET',
    '/accounts/pending-upsells',
    () => business.orders.flatMap((order) => (order.upsell ? showUpsell(order, order.upsell) : [])),
    ACCOUNTS_STAFF,
  );

  on(
    'PATCH',
    '/accounts/:id/approve-upsell',
    ({ params, body, user }) => {
      const { order, upsell } = findUpsell(params.id);
      const reason = String(body?.overrideReason ?? '').trim();
      // These are copies, so the checks below can judge the new figures while the order still has
      // the old ones. Items that stay as they are drop out.
      const changed = liveItems(order).flatMap((item) => raise(item, upsell) ?? []);
      // Measured against the raised total: an order of 10,000 with 4,000 verified passes as it is,
      // but raised to 12,000 it needs 4,800 or the owner.
      checkMoney(order, upsoldTotal(order, upsell), hasOwnerRights(user, store));
      // Only changed and new lines are checked; the untouched ones are no part of this request. A
      // written reason skips the margins but not the money check above.
      if (!reason) checkMargins([...changed, ...upsell.newItems], products, settings);
      // From here on the order changes, so whatever can refuse the request on money or margins
      // must stand above.
      for (const raised of changed) applyRaise(order, raised);
      order.items.push(...upsell.newItems);
      order.upsell = undefined;
      noteInJourney(order, user, { reason: ['Upsell approved', reason].filter(Boolean).join(': ') });
      // Called last, when the raised and the new items are all in place.
      followItems(order, user);
    },
    ACCOUNTS_STAFF,
  );

  on(
    'PATCH',
    '/accounts/:id/reject-upsell',
    ({ params, body, user }) => {
      const { order } = findUpsell(params.id);
      const reason = readReason(body);
      order.upsell = undefined;
      noteInJourney(order, user, { reason: `Upsell rejected: ${reason}` });
      tellAgent(store, order, 'Upsell rejected', reason);
    },
    ACCOUNTS_STAFF,
  );

  /** What is already being made stays as it is, at its new rate, and the rest is made for itself. */
  function applyRaise(order: StoredOrder, raised: StoredItem): void {
    const item = order.items.find(({ id }) => id === raised.id);
    if (!item) return;
    // Taken before the item is overwritten, since it needs the old quantity.
    const extra = raised.quantity - item.quantity;
    // An item that isn't printed yet can take the new figures whole. So can one whose quantity
    // stays the same, since only its price changes and nothing more has to be made.
    if (item.itemProductionStage === 'NOT_PRINTED' || extra === 0) {
      Object.assign(item, raised);
      return;
    }
    const { unitPrice } = raised;
    const { size, gsm, paper, sides, productionNotes, artworkNotes, variations, customFields, offerCodeId } = item;
    // The added quantity must be made like the first, so its specification, notes and offer code
    // are carried over to the new item.
    const details = { size, gsm, paper, sides, productionNotes, artworkNotes, variations, customFields, offerCodeId };
    // With 1,000 in production at 2.00 and 1,500 asked for at 1.80, this item keeps its 1,000 and
    // its line becomes 1,800. A new item of 500 at 1.80 follows.
    Object.assign(item, { unitPrice, lineTotal: round(item.quantity * unitPrice) });
    order.items.push(newItem(findProduct(products, item.productId), { ...details, quantity: extra, unitPrice }));
  }

  function findCancellation(id: unknown) {
    const order = findOrder(business, id);
    if (!order.cancellation) throw new Refusal(409, 'This cancellation has already been decided.');
    // Handed back beside the order, so that callers get a request that is known to be there and
    // can clear the order's own field.
    return { order, cancellation: order.cancellation };
  }

  function findUpsell(id: unknown) {
    const order = findOrder(business, id);
    if (!order.upsell) throw new Refusal(409, 'This upsell has already been decided.');
    return { order, upsell: order.upsell };
  }
};

function cancelledItems(order: StoredOrder, itemIds: string[] | null): StoredItem[] {
  // Null stands for the whole order, whereas a list picks out single items.
  return liveItems(order).filter(({ id }) => itemIds === null || itemIds.includes(id));
}

/** The item as it is asked for; null when it stays as it is. */
function raise(item: StoredItem, { items }: StoredUpsell): StoredItem | null {
  const asked = items.find(({ itemId }) => itemId === item.id);
  // A request may name an item without changing it. Such an item counts as existing and is left
  // out of the margin check.
  if (!asked || (asked.quantity === item.quantity && asked.unitPrice === item.unitPrice)) return null;
  const { quantity, unitPrice } = asked;
  // The weight follows the quantity: 2 kg for 1,000 pieces becomes 3 kg for 1,500.
  const weightKg = round((item.weightKg / item.quantity) * quantity);
  // A copy with the same id, by which applyRaise finds the stored item again.
  return { ...item, quantity, unitPrice, lineTotal: round(quantity * unitPrice), weightKg };
}

function upsoldTotal(order: StoredOrder, upsell: StoredUpsell): number {
  // Raised items stand in for their originals and never beside them, or they would count twice.
  // The total is taken from a copy of the order, so asking for it changes nothing.
  const items = liveItems(order).map((item) => raise(item, upsell) ?? item);
  return orderTotal({ ...order, items: [...items, ...upsell.newItems] });
}
