/*
 * Makes orders and items with their starting values and finds the next order number. Both makers
 * put the given details last, so a caller can replace any default, even the id or a calculated
 * total. Neither stores anything; the caller gets a plain record to add.
 */
import { randomUUID } from 'node:crypto';
import { writeProductionNotes } from '#app/business/orders/production-notes.ts';
import type { CostTableProduct } from '#app/catalog/cost-table/records.ts';
import type { Call } from '#sandbox/service.ts';
import type { Business, StoredItem, StoredOrder } from './records.ts';

/** An order as somebody has just handed it in. */
export function newOrder(
  details: Pick<StoredOrder, 'orderNo' | 'customerId' | 'items'> & Partial<StoredOrder>,
  { fullName }: Pick<Call['user'], 'fullName'>,
): StoredOrder {
  // Read once, so that the order date and the first log entry agree to the millisecond.
  const now = new Date().toISOString();
  return {
    id: randomUUID(),
    status: 'PENDING_APPROVAL',
    salesAgentId: null,
    orderDate: now,
    notes: '',
    leadSource: 'REPEAT_PURCHASE',
    payments: [],
    log: [{ id: randomUUID(), toStatus: 'PENDING_APPROVAL', changedBy: fullName, changedAt: now }],
    isTest: false,
    isSample: false,
    samplePaymentType: null,
    isParcelBooking: false,
    parcelCourierCharge: null,
    parcelPaymentType: null,
    courierChargeQuoted: null,
    cancellation: null,
    customFields: {},
    ...details,
  };
}

/** An item that nobody has begun to make. */
export function newItem(
  { id: productId, name, category, sku, sizeInches, gsm, paperType, sides, weightPerUnitGrams }: CostTableProduct,
  details: Pick<StoredItem, 'quantity' | 'unitPrice'> & Partial<StoredItem>,
): StoredItem {
  const { quantity, unitPrice } = details;
  // The line total is rounded to two decimals: 3 at 0.333 make 0.999, stored as 1. Weight goes
  // from grams to kilograms, with 2 grams a piece where the product has none, so 500 pieces weigh
  // 1 kg.
  return {
    id: randomUUID(),
    productId,
    productName: name,
    categoryName: category?.name ?? null,
    sku,
    size: sizeInches,
    gsm,
    paper: paperType ?? '',
    sides,
    lineTotal: Math.round(quantity * unitPrice * 100) / 100,
    artworkNotes: '',
    productionNotes: writeProductionNotes({ sizeInches, gsm, paperType: paperType ?? '', sides }),
    weightKg: ((weightPerUnitGrams ?? 2) * quantity) / 1000,
    designFiles: [],
    productionCategory: null,
    itemProductionStage: 'NOT_PRINTED',
    processingFollowUpDate: null,
    jobWorks: [],
    dispatchStatus: null,
    dispatchLocked: false,
    cancelledAt: null,
    offerLocked: false,
    offerCodeId: null,
    customFields: {},
    ...details,
  };
}

/** The number of the next order. */
export function nextOrderNo({ orders }: Business): string {
  // A number of another form counts as 0. The extra 0 below covers an empty list: no orders give
  // QV-1, while QV-7 and QV-12 give QV-13.
  const numbers = orders.map(({ orderNo }) => Number(/^QV-(\d+)$/.exec(orderNo)?.[1] ?? 0));
  return `QV-${Math.max(0, ...numbers) + 1}`;
}
