/*
 * Checks how typed form values become the entries that are sent: which gaps yield null, which are
 * filled in, and what a note takes over from the invoice or bill it refers to. Each test starts
 * from a form's defaults and changes only the fields it is about.
 */
import { expect, test } from 'vitest';
import { readInvoice } from '#app/business/books/invoices.ts';
import { readPurchaseBill } from '#app/business/books/purchase-bills.ts';
import { VENDOR_PAYMENT_DEFAULTS } from '#app/business/books/vendor-payments.ts';
import { NOTE_DEFAULTS, noteOf, PURCHASE_BILL_DEFAULTS, purchaseBillOf, vendorPaymentOf } from './entries.ts';

test('a bill goes out as typed, and without a rate at 0 percent', () => {
  const typed = {
    ...PURCHASE_BILL_DEFAULTS,
    vendorId: 'vendor-1',
    billNumber: ' 7 ',
    amount: '1,200.50',
    gstRatePct: '',
  };
  // "1,200.50" is read as 1200.5 and the empty rate as 0, while the bill number keeps its spaces
  // and the empty dates stay empty strings.
  expect(purchaseBillOf(typed)).toEqual({
    vendorId: 'vendor-1',
    billNumber: ' 7 ',
    billDate: '',
    dueDate: '',
    subtotal: 1200.5,
    gstRatePct: 0,
    gstTreatment: 'INTRA_STATE',
    notes: '',
  });
});

test('only what is empty is missing: whether 0 will do is for the service to say', () => {
  const payment = { ...VENDOR_PAYMENT_DEFAULTS, vendorId: 'vendor-1', paymentAccountId: 'bank' };
  // A typed "0" is a number and not a gap, so a plain check for falsy values in `vendorPaymentOf`
  // would break this.
  expect(vendorPaymentOf({ ...payment, amount: '0' })?.amount).toBe(0);
  expect(vendorPaymentOf(payment)).toBeNull();
  expect(vendorPaymentOf({ ...payment, amount: '5', paymentAccountId: '' })).toBeNull();
  // Vendor and amount are there, but the bill number is empty.
  expect(purchaseBillOf({ ...PURCHASE_BILL_DEFAULTS, vendorId: 'vendor-1', amount: '5' })).toBeNull();
  expect(noteOf({ ...NOTE_DEFAULTS, taxableAmount: '5' }, [], [])).toBeNull();
});

test('a note names the party of what it refers to, or nobody, and carries the GST of its invoice', () => {
  const invoices = [
    readInvoice({ id: 'invoice-1', customerId: 'customer-1', igstAmount: 0, cgstAmount: 9, sgstAmount: 9 }),
    readInvoice({ id: 'invoice-2', customerId: 'customer-2', igstAmount: 18 }),
  ];
  const bills = [readPurchaseBill({ id: 'bill-1', vendorId: 'vendor-1' })];
  const typed = { ...NOTE_DEFAULTS, reason: 'Torn sheets', taxableAmount: '100' };
  // What a note without a reference amounts to; the rate of 18 comes from the defaults.
  const rest = {
    noteType: 'CREDIT_NOTE',
    partyType: 'CUSTOMER',
    reason: 'Torn sheets',
    taxableAmount: 100,
    gstRatePct: 18,
    gstTreatment: 'INTRA_STATE',
  };
  expect(noteOf(typed, invoices, bills)).toEqual(rest);
  expect(noteOf({ ...typed, invoiceId: 'invoice-1' }, invoices, bills)).toEqual({
    ...rest,
    invoiceId: 'invoice-1',
    customerId: 'customer-1',
  });
  // The 18 of IGST on this invoice turns the treatment to inter-state; the first invoice has 0 and
  // stays intra-state.
  expect(noteOf({ ...typed, invoiceId: 'invoice-2' }, invoices, bills)?.gstTreatment).toBe('INTER_STATE');
  // A bill has no say in the treatment, so it remains intra-state.
  expect(noteOf({ ...typed, partyType: 'VENDOR', purchaseBillId: 'bill-1' }, invoices, bills)).toEqual({
    ...rest,
    partyType: 'VENDOR',
    purchaseBillId: 'bill-1',
    vendorId: 'vendor-1',
  });
});
