/*
 * Checks the label and force of `deletionOf` for three kinds of order, each for an admin and for
 * others.
 */
import { expect, test } from 'vitest';
import type { OrderListRow } from '#app/business/orders/orders.ts';
import { deletionOf } from './deletion.ts';

test.each<[what: string, order: Partial<OrderListRow>, forAdmins: string | undefined, forOthers: string | undefined]>([
  ['a test order in production', { isTest: true, status: 'IN_PRODUCTION' }, 'Delete Test Order', 'Delete Test Order'],
  ['an order that waits', { status: 'PENDING_APPROVAL' }, 'Delete Order', 'Delete Order'],
  ['an approved order', { status: 'APPROVED' }, 'Delete Order (admin override)', undefined],
])('%s', (_, order, forAdmins, forOthers) => {
  // Force is derived from the last column: it is expected exactly where others get no deletion at
  // all.
  expect(deletionOf(order as OrderListRow, true)).toMatchObject({
    label: forAdmins,
    isForced: forOthers === undefined,
  });
  // A null result becomes undefined through `?.`, matching the table.
  expect(deletionOf(order as OrderListRow, false)?.label).toBe(forOthers);
});
