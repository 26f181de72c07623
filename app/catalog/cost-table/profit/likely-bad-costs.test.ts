/*
 * Pins down which orders `likelyBadCosts` flags, and how it sorts and cuts the list.
 */
import { expect, test } from 'vitest';
import { likelyBadCosts } from './likely-bad-costs.ts';
import type { OrderProfit } from './records.ts';

/**
 * The gross profit follows from the other two and is null where the cost is unknown, as a report
 * may have it.
 */
const order = (saleTotal: number, costTotal: number | null, hasMissingCost = false): OrderProfit => ({
  orderId: `${saleTotal}-${costTotal}`,
  orderNo: 'QV-1',
  saleTotal,
  costTotal,
  grossProfit: costTotal === null ? null : saleTotal - costTotal,
  hasMissingCost,
});

test('an order counts as likely wrong from more than three times its sale, when its cost is complete', () => {
  const wrong = order(1000, 3001);
  // In turn: exactly three times the sale, a cost with missing items, no sale to compare with, and
  // no known cost.
  const sound = [order(1000, 3000), order(1000, 9000, true), order(0, 9000), order(1000, null)];
  expect(likelyBadCosts([...sound, wrong])).toEqual([wrong]);
});

test('the ten largest losses are kept, the largest first', () => {
  // The costs run from 1000 to 1011 in rising order, so the result must be reversed, and the two
  // smallest losses, 900 and 901, must fall out.
  const orders = Array.from({ length: 12 }, (_, index) => order(100, 1000 + index));
  const costs = likelyBadCosts(orders).map(({ costTotal }) => costTotal);
  expect(costs).toEqual([1011, 1010, 1009, 1008, 1007, 1006, 1005, 1004, 1003, 1002]);
});
