/*
 * Lists the orders in production and changes the category, stage or follow-up date of one item.
 * Each change first goes through findOpenItem, which hands back the stored item or refuses, and
 * then writes to that item directly, so the next list shows it. A new category or stage is
 * followed by followItems for the order, while a new date is not. The list itself is written by
 * productionView, which reads the same shared business records.
 */
import {
  ITEM_PRODUCTION_STAGES,
  type ItemProductionStage,
  PRODUCTION_CATEGORIES,
  type ProductionCategory,
} from '#app/business/production/vocabularies.ts';
import { indiaDay } from '#app/foundation/text/dates.ts';
import type { ProductionItem, ProductionOrder } from '#app/production/records/orders.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { customerOf, findItem, followItems, liveItems } from '#sandbox/business/orders.ts';
import { finishSheets } from '#sandbox/business/print-sheets.ts';
import type { Business, StoredItem, StoredOrder } from '#sandbox/business/records.ts';
import { sampleSalesAgents } from '#sandbox/catalog/cost-table-samples.ts';
import { type Family, Refusal, type Store } from '#sandbox/service.ts';

/** The orders that accounts has approved, and how far their items are made. */
export const productionOrders: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const showOrder = productionView(store);

  // The arrow function matters: map also passes the index, and showOrder would take that number
  // for its isListed filter.
  on('GET', '/production/orders', () => business.orders.filter(isInProduction).map((order) => showOrder(order)));

  on('PATCH', '/production/items/:id/assign-category', ({ params, body, user }) => {
    const { order, item } = findOpenItem(business, params.id);
    // A missing category counts as null, which clears the one the item had. Anything else must be
    // an own key of the vocabulary, so an inherited name such as toString is refused.
    const category = body?.productionCategory ?? null;
    if (category !== null && !Object.hasOwn(PRODUCTION_CATEGORIES, category)) {
      throw new Refusal(400, 'This is no kind of production.');
    }
    item.productionCategory = category as ProductionCategory | null;
    followItems(order, user);
  });

  on('PATCH', '/production/items/:id/stage', ({ params, body, user }) => {
    const { order, item } = findOpenItem(business, params.id);
    const stage = String(body?.stage);
    if (!Object.hasOwn(ITEM_PRODUCTION_STAGES, stage)) throw new Refusal(400, 'This is no stage of production.');
    // The stage is stored before the two calls below. finishSheets gets the whole business and not
    // this item, so it can take the new stage into account only if it is already there.
    item.itemProductionStage = stage as ItemProductionStage;
    finishSheets(business, user);
    followItems(order, user);
  });

  on('PATCH', '/production/items/:id/follow-up-date', ({ params, body }) => {
    const { item } = findOpenItem(business, params.id);
    const day = body?.processingFollowUpDate ?? null;
    // A day passes only if indiaDay gives it back unchanged, which refuses a day written in
    // another form than its own. Null skips the check and removes the date.
    if (day !== null && indiaDay(day) !== day) throw new Refusal(400, 'The schedule date is not a date.');
    // The day 2025-03-04 is stored as 2025-03-04T00:00:00.000Z. That is 05:30 in India, still the
    // same day there. Null stays null.
    item.processingFollowUpDate = day && `${day}T00:00:00.000Z`;
  });
};

/** An item that can still be worked on, with its order. */
export function findOpenItem(business: Business, id: unknown): { order: StoredOrder; item: StoredItem } {
  const found = findItem(business, id);
  // The order is checked before the item, so an item of an order outside production gets the
  // order's refusal even if it was cancelled as well.
  if (!isInProduction(found.order)) throw new Refusal(409, `${found.order.orderNo} is not in production.`);
  if (found.item.cancelledAt) throw new Refusal(409, `${found.item.productName} was cancelled.`);
  if (found.item.dispatchLocked) {
    throw new Refusal(409, `${found.item.productName} is already part of a dispatch request.`);
  }
  // Callers write to this item, so it has to be the stored record itself and not a copy.
  return found;
}

/** Writes an order as production sees it: with the items that haven't left yet, or those that a list is about. */
export function productionView(store: Store) {
  const business = store.use(sampleBusiness);
  const agents = store.use(sampleSalesAgents);
  return (order: StoredOrder, isListed: (item: StoredItem) => boolean = () => true): ProductionOrder => {
    const customer = customerOf(business, order);
    // The isListed filter below runs on what is left here. It can narrow the list but can't bring
    // back a dispatched item.
    const items = liveItems(order).filter(({ dispatchStatus }) => dispatchStatus !== 'DISPATCHED');
    return {
      id: order.id,
      orderNo: order.orderNo,
      customerName: customer.businessName,
      customerPhone: customer.phone,
      salesAgentName: agents.find(({ id }) => id === order.salesAgentId)?.fullName ?? '',
      orderDate: order.orderDate,
      notes: order.notes,
      items: items.filter(isListed).map(showItem),
    };
  };
}

/** Until all of it is sent. */
export function isInProduction({ status }: StoredOrder): boolean {
  // A partly dispatched order still counts, because its remaining items have to be made.
  // findOpenItem relies on this list too, so a status added here also opens the items of such
  // orders to changes.
  return ['APPROVED', 'IN_PRODUCTION', 'READY_FOR_DISPATCH', 'PARTIALLY_DISPATCHED'].includes(status);
}

/**
 * Optional fields get a fixed replacement, and the paper weight turns from a number into text,
 * such as 300 into '300'. Code that compares weights must use the stored item.
 */
function showItem(item: StoredItem): ProductionItem {
  return {
    id: item.id,
    productName: item.productName,
    categoryName: item.categoryName ?? '',
    variations: item.variations ?? null,
    quantity: item.quantity,
    effectiveQuantity: null,
    sku: item.sku,
    productionCategory: item.productionCategory,
    itemProductionStage: item.itemProductionStage,
    artworkNotes: item.artworkNotes,
    productionNotes: item.productionNotes,
    size: item.size,
    gsm: String(item.gsm),
    sides: item.sides,
    designFiles: item.designFiles,
    processingFollowUpDate: item.processingFollowUpDate,
    // Only the vendors' list has them.
    jobWorks: [],
  };
}
