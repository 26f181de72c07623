import type { GstTreatment, NewPurchaseBill, PurchaseBill } from '#app/business/books/purchase-bills.ts';
import type { VENDOR_PAYMENT_DEFAULTS, VendorPayment } from '#app/business/books/vendor-payments.ts';
import { readNumber } from '#app/foundation/ui/boxes/number-input.tsx';

/** What is typed into the two forms, and what becomes of it: null while something is missing or wrong. */

export const PURCHASE_BILL_DEFAULTS = {
  vendorId: '',
  billNumber: '',
  billDate: '',
  dueDate: '',
  /** The value before GST, or all of a bill without GST. */
  subtotal: '',
  isGst: true,
  /** Kept while the bill is one without GST. */
  gstRatePct: '18',
  gstTreatment: 'INTRA_STATE' as GstTreatment,
  notes: '',
};

export function purchaseBillOf({ isGst, ...bill }: typeof PURCHASE_BILL_DEFAULTS): NewPurchaseBill | null {
  const billNumber = bill.billNumber.trim();
  const subtotal = readNumber(bill.subtotal) ?? 0;
  if (!bill.vendorId || !billNumber || subtotal <= 0) return null;
  return { ...bill, billNumber, subtotal, gstRatePct: isGst ? (readNumber(bill.gstRatePct) ?? 0) : 0 };
}

export function vendorPaymentOf(payment: typeof VENDOR_PAYMENT_DEFAULTS): VendorPayment | null {
  const amount = readNumber(payment.amount) ?? 0;
  if (!payment.vendorId || !payment.paymentAccountId || amount <= 0) return null;
  return { ...payment, amount };
}

/**
 * The bills that a payment to its vendor can be for: none while no vendor is chosen. One that was chosen stays, also once
 * it is paid elsewhere: without it the same money would go out again as an advance.
 */
export function payableBills(
  bills: readonly PurchaseBill[],
  { vendorId, purchaseBillId }: Pick<VendorPayment, 'vendorId' | 'purchaseBillId'>,
): PurchaseBill[] {
  if (!vendorId) return [];
  const isOpen = ({ balanceAmount, status }: PurchaseBill) => balanceAmount > 0 && status !== 'CANCELLED';
  return bills.filter((bill) => bill.vendorId === vendorId && (isOpen(bill) || bill.id === purchaseBillId));
}
