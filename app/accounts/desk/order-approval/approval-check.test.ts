/*
 * Two tables of cases run checkOrder and checkUpsell through what bears on an approval: a waiting
 * receipt, a missing cost and a low advance. The builders supply a request that passes, and a row
 * changes only what its case is about. It then names the approval and the hint that should come
 * back.
 */
import { expect, test } from 'vitest';
import { checkOrder, checkUpsell } from './approval-check.ts';
import type { NewLine, PendingApprovalOrder, PendingOrderLine, UpsellRow } from './records.ts';

const costed = { productName: 'Cards', quantity: 100, unitPrice: 2, lineTotal: 200, costTotal: 90 };
/**
 * The key is gone altogether, so lacksCost meets undefined here and not null.
 */
const { costTotal: _, ...costless } = costed;

/**
 * By default 500 of 1000 has come, an advance of 50 %, and one costed line stands in where none is
 * given. The details are spread last and win over both.
 */
const order = (details: Partial<PendingApprovalOrder>, ...items: PendingOrderLine[]): PendingApprovalOrder => ({
  id: 'order-1',
  orderNo: 'QV-1',
  orderDate: '2026-12-30T05:00:00.000Z',
  customerName: 'Zenith',
  totalAmount: 1000,
  totalPaid: 500,
  balanceDue: 500,
  items: items.length > 0 ? items : [costed],
  ...details,
});

/**
 * A request with several obstacles shows one hint, and this one goes first: with a receipt waiting
 * and nothing paid, the advance is too low as well, yet only this text comes back.
 */
const VERIFY = 'Verify all receipts first';
const BELOW = 'Below 40% advance — only super-admin can approve';
const NO_COST = 'Add cost slabs for all products first';

// The boolean is isSuperAdmin. It lifts a missing cost, but not a waiting receipt.
test.each<[string, PendingApprovalOrder, boolean, { mayApprove: boolean; hint?: string; advancePct?: number }]>([
  ['all is well', order({}), false, { mayApprove: true, hint: undefined, advancePct: 50 }],
  [
    'a receipt waits, and little came',
    order({ hasPendingPayments: true, totalPaid: 0 }),
    true,
    { mayApprove: false, hint: VERIFY },
  ],
  ['30 % came', order({ totalPaid: 300 }), false, { mayApprove: true, hint: BELOW }],
  [
    'the service counts the advance',
    order({ totalPaid: 300, advancePct: 40 }),
    false,
    { mayApprove: true, hint: undefined },
  ],
  [
    'the order is free',
    order({ totalAmount: 0, totalPaid: 0 }),
    false,
    { mayApprove: true, hint: undefined, advancePct: 100 },
  ],
  ['a line lacks its cost', order({}, costed, costless), false, { mayApprove: false, hint: NO_COST }],
  ['a line lacks its cost, for the owner', order({}, costless), true, { mayApprove: true, hint: undefined }],
  ['a cost of 0 is known', order({}, { ...costed, costTotal: 0 }), false, { mayApprove: true, hint: undefined }],
  [
    'an offer line lacks its cost',
    order({}, { ...costless, offerCode: { code: 'FREE' } }),
    false,
    { mayApprove: true, hint: undefined },
  ],
])('an order when %s', (_name, waiting, isSuperAdmin, expected) => {
  // Only the keys a row names are compared, so a row without advancePct says nothing about it.
  expect(checkOrder(waiting, isSuperAdmin)).toMatchObject(expected);
});

/**
 * The existing line lacks its cost on purpose: every row thereby shows that untouched lines don't
 * count.
 */
const upsell = (details: Partial<UpsellRow>, ...newItems: NewLine[]): UpsellRow => ({
  id: 'upsell-1',
  orderNo: 'QV-1',
  customerName: 'Zenith',
  orderStatus: 'APPROVED',
  orderTotal: 1000,
  addedAmount: 1000,
  newTotal: 2000,
  verifiedPaid: 1000,
  requestedAt: '2026-12-30T05:00:00.000Z',
  existingItems: [{ ...costless, itemId: 'item-1' }],
  itemChanges: [],
  newItems,
  ...details,
});

const NO_UPSELL_COST = 'Add cost slabs for all upsold products first, or enter an override reason';

// A quarter is 500 of the new total of 2000, not of the old 1000.
test.each<[string, UpsellRow, string, { mayApprove: boolean; hint?: string }]>([
  ['only an untouched line lacks its cost', upsell({}), '', { mayApprove: true, hint: undefined }],
  ['a new line lacks its cost', upsell({}, costless), '', { mayApprove: false, hint: NO_UPSELL_COST }],
  ['the reason is blank', upsell({}, costless), '  ', { mayApprove: false, hint: NO_UPSELL_COST }],
  ['there is a reason', upsell({}, costless), 'A gift', { mayApprove: true, hint: undefined }],
  [
    'the line without a cost is free',
    upsell({}, { ...costless, isFree: true }),
    '',
    { mayApprove: true, hint: undefined },
  ],
  ['a quarter came', upsell({ verifiedPaid: 500 }), '', { mayApprove: true, hint: BELOW }],
  ['a receipt waits', upsell({ hasPendingPayments: true }), 'A gift', { mayApprove: false, hint: VERIFY }],
])('an upsell when %s', (_name, asked, reason, expected) => {
  // Never a super-admin here, so only the reason can waive a missing cost.
  expect(checkUpsell(asked, false, reason)).toMatchObject(expected);
});
