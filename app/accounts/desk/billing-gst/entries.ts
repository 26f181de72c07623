import type { Invoice } from '#app/business/books/invoices.ts';
import type { NewNote, NotePartyType, NoteType } from '#app/business/books/notes.ts';
import type { GstTreatment, NewPurchaseBill, PurchaseBill } from '#app/business/books/purchase-bills.ts';
import type { VENDOR_PAYMENT_DEFAULTS, VendorPayment } from '#app/business/books/vendor-payments.ts';
import { readNumber } from '#app/foundation/ui/boxes/number-input.tsx';

/**
 * What is typed into the three forms, and what becomes of it: null while something is missing that it can't do without.
 * Everything else is checked by the service.
 */

export const PURCHASE_BILL_DEFAULTS = {
  vendorId: '',
  billNumber: '',
  amount: '',
  billDate: '',
  dueDate: '',
  gstRatePct: '18',
  gstTreatment: 'INTRA_STATE' as GstTreatment,
};

export function purchaseBillOf({ amount, gstRatePct, ...bill }: typeof PURCHASE_BILL_DEFAULTS): NewPurchaseBill | null {
  const subtotal = readNumber(amount);
  if (!bill.vendorId || !bill.billNumber || subtotal === null) return null;
  return { ...bill, subtotal, gstRatePct: readNumber(gstRatePct) ?? 0, notes: '' };
}

export function vendorPaymentOf({ amount, ...payment }: typeof VENDOR_PAYMENT_DEFAULTS): VendorPayment | null {
  const paid = readNumber(amount);
  if (!payment.vendorId || !payment.paymentAccountId || paid === null) return null;
  return { ...payment, amount: paid };
}

export const NOTE_DEFAULTS = {
  noteType: 'CREDIT_NOTE' as NoteType,
  partyType: 'CUSTOMER' as NotePartyType,
  invoiceId: '',
  purchaseBillId: '',
  reason: '',
  taxableAmount: '',
  gstRatePct: '18',
};

/** The customer or vendor is the one of the invoice or bill that it refers to. An invoice also tells the kind of GST. */
export function noteOf(
  { noteType, partyType, reason, ...typed }: typeof NOTE_DEFAULTS,
  invoices: readonly Invoice[],
  bills: readonly PurchaseBill[],
): NewNote | null {
  const taxableAmount = readNumber(typed.taxableAmount);
  if (!reason || taxableAmount === null) return null;
  const invoice = invoices.find(({ id }) => id === typed.invoiceId);
  const bill = bills.find(({ id }) => id === typed.purchaseBillId);
  return {
    noteType,
    partyType,
    ...(invoice && { invoiceId: invoice.id, customerId: invoice.customerId }),
    ...(bill && { purchaseBillId: bill.id, vendorId: bill.vendorId }),
    reason,
    taxableAmount,
    gstRatePct: readNumber(typed.gstRatePct) ?? 0,
    gstTreatment: (invoice?.igstAmount ?? 0) > 0 ? 'INTER_STATE' : 'INTRA_STATE',
  };
}
