/*
 * Turns two tables into purchase bills and the transfers that paid them, with ids taken from the
 * row's position. Bills 4 to 7 are paid in full, as 6,200 plus 18% GST makes 7,316; bills 2 and 3
 * are paid in part, and bill 1 not at all.
 */
import { addDays, indiaToday } from '#app/foundation/text/dates.ts';
import type { StoredPurchaseBill, StoredVendorPayment } from './records.ts';

/** Vendor, number, days ago, value before GST, rate. Octavo Envelopes is too small for GST. */
const BILLS: [string, string, number, number, number][] = [
  ['vendor-7', 'OCT-118', 1, 4500, 0],
  ['vendor-1', 'OM/790', 4, 20_000, 18],
  ['vendor-4', 'NPM/2231', 9, 75_000, 12],
  ['vendor-2', 'BC-71', 20, 6200, 18],
  ['vendor-4', 'NPM/1874', 61, 185_000, 12],
  ['vendor-6', 'KP/402', 92, 160_000, 18],
  ['vendor-1', 'OM/655', 128, 140_000, 18],
];

/**
 * A bill falls due 30 days after its date, so one of 61 days ago was due 31 days ago.
 */
export const samplePurchaseBills = (): StoredPurchaseBill[] =>
  BILLS.map(([vendorId, billNumber, daysAgo, subtotal, gstRatePct], index) => ({
    id: `bill-${index + 1}`,
    vendorId,
    billNumber,
    billDate: addDays(indiaToday(), -daysAgo),
    dueDate: addDays(indiaToday(), 30 - daysAgo),
    subtotal,
    gstRatePct,
    // Only the paper comes from another state.
    gstTreatment: vendorId === 'vendor-4' ? 'INTER_STATE' : 'INTRA_STATE',
    notes: vendorId === 'vendor-4' ? 'Art card 300 GSM, 40 reams' : '',
  }));

/** The bank's latest statement has the first three. */
const PAYMENTS: [string, number, number, string][] = [
  ['bill-2', 1, 18_400, 'IBKL0412'],
  ['bill-3', 5, 62_750, 'IBKL0398'],
  ['bill-4', 11, 7316, 'IBKL0386'],
  ['bill-5', 34, 207_200, 'IBKL0371'],
  ['bill-6', 66, 188_800, 'IBKL0335'],
  ['bill-7', 101, 165_200, 'IBKL0298'],
];

/**
 * The vendor is found through the last digit of the bill's id: bill-4 reads BILLS[3], which is
 * vendor-2. That holds for single digits only, and for BILLS in its present order.
 */
export const sampleVendorPayments = (): StoredVendorPayment[] =>
  PAYMENTS.map(([purchaseBillId, daysAgo, amount, referenceNumber], index) => ({
    id: `vendor-payment-${index + 1}`,
    vendorId: BILLS[Number(purchaseBillId.slice(-1)) - 1]?.[0] ?? '',
    purchaseBillId,
    paymentAccountId: 'account-bank',
    amount,
    method: 'BANK_TRANSFER',
    referenceNumber,
    paidOn: addDays(indiaToday(), -daysAgo),
  }));
