/*
 * Gives the words for an order's status and an item's production stage, and filters orders by a
 * search text.
 */
import { ITEM_PRODUCTION_STAGES } from '#app/business/production/vocabularies.ts';
import { labelOf, someHolds } from '#app/foundation/text/lists.ts';
import type { UpsellEligibleOrder } from './records.ts';

const STATUSES = [
  { value: 'APPROVED', label: 'Approved' },
  { value: 'IN_PRODUCTION', label: 'In Production' },
  { value: 'READY_FOR_DISPATCH', label: 'Ready for Dispatch' },
];

/**
 * Brought from an object keyed by stage into the same value and label pairs as STATUSES, so
 * labelOf can read both.
 */
const STAGES = Object.entries(ITEM_PRODUCTION_STAGES).map(([value, { label }]) => ({ value, label }));

export function statusText({ status }: UpsellEligibleOrder): string {
  return labelOf(STATUSES, status);
}

export function stageText(stage: string): string {
  return labelOf(STAGES, stage);
}

/** By number, customer or phone. */
export function findOrders(orders: readonly UpsellEligibleOrder[], search: string): readonly UpsellEligibleOrder[] {
  // A search of nothing but spaces counts as none and gives back the very array that came in.
  const wanted = search.trim();
  return wanted
    ? orders.filter(({ orderNo, customerName, customerPhone }) =>
        someHolds([orderNo, customerName, customerPhone], wanted),
      )
    : orders;
}
