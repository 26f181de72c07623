/*
 * Runs the three cancelling rules over one table of orders, so that each row shows where their
 * answers differ for the same order. The orders carry little more than the fields those rules
 * read.
 */
import { expect, test } from 'vitest';
import type { OrderListRow } from '#app/business/orders/orders.ts';
import { canCancelWholeOrder, cancellableItems, canRequestCancellation } from './cancellation-rules.ts';

const CANCELLED = '2026-03-07T12:35:00Z';

/**
 * Each text becomes one item. 'cancelled NOT_PRINTED' in first place gives item-0 with the stage
 * NOT_PRINTED and cancelledAt set, which proves that the stage alone doesn't make an item
 * cancellable.
 */
function orderWith(stages: string[], details: Partial<OrderListRow> = {}): OrderListRow {
  const itemDetails = stages.map((stage, index) => ({
    id: `item-${index}`,
    itemProductionStage: stage.replace('cancelled ', ''),
    cancelledAt: stage.startsWith('cancelled') ? CANCELLED : null,
  }));
  // The details come last so that a case can replace the status. The cast is needed because most
  // cases fill only part of a row, so the compiler won't point out a field that a rule begins to
  // read.
  return { status: 'IN_PRODUCTION', itemDetails, ...details } as OrderListRow;
}

// In the last two cases the whole-order rule says yes although no request may be made: it looks at
// the items alone, and the status and an earlier request count only for canRequestCancellation.
test.each<[what: string, OrderListRow, offered: string[], mayAsk: boolean, wholeOrder: boolean]>([
  ['nothing printed', orderWith(['NOT_PRINTED', 'NOT_PRINTED']), ['item-0', 'item-1'], true, true],
  ['one printing', orderWith(['PRINTING', 'NOT_PRINTED', 'NOT_PRINTED']), ['item-1', 'item-2'], true, false],
  ['the rest cancelled', orderWith(['cancelled NOT_PRINTED', 'PRINTING']), [], false, false],
  ['no items', { ...orderWith([]), itemDetails: null }, [], false, false],
  ['sent', orderWith(['NOT_PRINTED'], { status: 'DISPATCHED' }), ['item-0'], false, true],
  ['asked already', orderWith(['NOT_PRINTED'], { cancellationRequestedAt: CANCELLED }), ['item-0'], false, true],
])('an order with %s', (_, order, offered, mayAsk, wholeOrder) => {
  expect(cancellableItems(order).map(({ id }) => id)).toEqual(offered);
  expect(canRequestCancellation(order)).toBe(mayAsk);
  expect(canCancelWholeOrder(order)).toBe(wholeOrder);
});
