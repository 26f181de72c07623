/*
 * Checks the pure functions behind the purchases tab: turning typed text into a bill or a payment,
 * choosing the bills that can be paid, and searching. Each test starts from a valid entry and
 * changes one part of it, or builds a few bills that differ in what matters.
 */
import { expect, test } from 'vitest';
import { readPurchaseBill } from '#app/business/books/purchase-bills.ts';
import { VENDOR_PAYMENT_DEFAULTS } from '#app/business/books/vendor-payments.ts';
import { PURCHASE_BILL_DEFAULTS, payableBills, purchaseBillOf, vendorPaymentOf } from './entries.ts';
import { findBills } from './find-bills.ts';

/**
 * The spaces around the number are there to be trimmed. GST and the rate '18' come from the
 * defaults.
 */
const bill = { ...PURCHASE_BILL_DEFAULTS, vendorId: 'vendor-1', billNumber: ' B-7 ', subtotal: '500' };
/**
 * The comma in the amount is part of the test: '1,200.50' has to be read as 1200.5.
 */
const payment = { ...VENDOR_PAYMENT_DEFAULTS, vendorId: 'vendor-1', paymentAccountId: 'bank', amount: '1,200.50' };

test('a bill without GST goes out at 0 percent, with the treatment that was chosen', () => {
  expect(purchaseBillOf({ ...bill, isGst: false, gstTreatment: 'INTER_STATE' })).toEqual({
    vendorId: 'vendor-1',
    billNumber: 'B-7',
    billDate: '',
    dueDate: '',
    subtotal: 500,
    gstRatePct: 0,
    gstTreatment: 'INTER_STATE',
    notes: '',
  });
  expect(purchaseBillOf(bill)?.gstRatePct).toBe(18);
  // An emptied rate is read as 0 and the bill is still complete, unlike an emptied amount.
  expect(purchaseBillOf({ ...bill, gstRatePct: '' })?.gstRatePct).toBe(0);
});

// A number of blanks alone is empty once trimmed, and an amount has to be above 0, so '0' is
// refused just like '-5'.
test.each([{ vendorId: '' }, { billNumber: '  ' }, { subtotal: '' }, { subtotal: '0' }, { subtotal: '-5' }])(
  'a bill with %j is incomplete',
  (part) => {
    expect(purchaseBillOf({ ...bill, ...part })).toBeNull();
  },
);

test('a payment needs a vendor, an account and an amount above 0', () => {
  expect(vendorPaymentOf(payment)?.amount).toBe(1200.5);
  for (const part of [{ vendorId: '' }, { paymentAccountId: '' }, { amount: '' }, { amount: '0' }]) {
    expect(vendorPaymentOf({ ...payment, ...part })).toBeNull();
  }
});

// The three bills after the first differ from it in one respect each: no balance left, cancelled,
// or another vendor.
test('only open bills of the chosen vendor can be paid, and the chosen one stays when someone else pays it', () => {
  const open = readPurchaseBill({ id: 'open', vendorId: 'vendor-1', balanceAmount: 10, status: 'UNPAID' });
  const bills = [
    open,
    { ...open, id: 'paid', balanceAmount: 0 },
    { ...open, id: 'cancelled', status: 'CANCELLED' },
    { ...open, id: 'another', vendorId: 'vendor-2' },
  ];
  const idsFor = (vendorId: string, purchaseBillId: string) =>
    payableBills(bills, { vendorId, purchaseBillId }).map(({ id }) => id);
  expect(idsFor('vendor-1', '')).toEqual(['open']);
  // The paid bill has a balance of 0 and is listed just because its id is the chosen one.
  expect(idsFor('vendor-1', 'paid')).toEqual(['open', 'paid']);
  expect(idsFor('', '')).toEqual([]);
});

// The second bill has 'om' in its notes, yet a search for it finds only the first: notes aren't
// searched.
test('bills are found by number and vendor, whatever the case', () => {
  const bills = [
    readPurchaseBill({ id: '1', billNumber: 'OM/790', vendorName: 'Om Offset' }),
    readPurchaseBill({ id: '2', billNumber: 'BC-71', vendorName: 'Balaji Cutting', notes: 'om' }),
  ];
  const idsOf = (search: string) => findBills(bills, search).map(({ id }) => id);
  expect(idsOf(' om/7 ')).toEqual(['1']);
  expect(idsOf('BALAJI')).toEqual(['2']);
  expect(idsOf('om')).toEqual(['1']);
  // A search of blanks alone is no search, so both bills are found.
  expect(idsOf('  ')).toEqual(['1', '2']);
});
