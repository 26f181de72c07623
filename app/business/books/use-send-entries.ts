import { readAmount, readRecords } from '#app/foundation/service/read-fields.ts';
import { request } from '#app/foundation/service/request.ts';
import type { Reading } from '#app/foundation/service/send-once.ts';
import { useSendByFigure } from '#app/foundation/service/use-send-by-figure.ts';
import { type ListOf, useSendNew } from '#app/foundation/service/use-send-new.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import type { CreditDebitNote, NewNote } from './notes.ts';
import type { NewPurchaseBill, PurchaseBill } from './purchase-bills.ts';
import type { VendorPayment } from './vendor-payments.ts';

/**
 * What is entered into the books by hand, each once. A field that is empty and may be is left out. The forms stand on their
 * pages all day, so what is there is read right before: a colleague's entry since the morning may read the same.
 */
const READ_RIGHT_BEFORE = { isBegun: false };

export function useSendPurchaseBill(list: ListOf<PurchaseBill>) {
  const sendNew = useSendNew<PurchaseBill, NewPurchaseBill>({
    ...READ_RIGHT_BEFORE,
    list,
    isSent: ({ vendorId, billNumber }, bill) =>
      vendorId === bill.vendorId && billNumber.trim() === bill.billNumber.trim(),
  });
  return (bill: NewPurchaseBill) => {
    const json = { ...bill, billDate: bill.billDate || undefined, dueDate: bill.dueDate || undefined };
    return sendNew(bill, () => request('/accounts/purchase-bills', { json, on401: 'refuse' }));
  };
}

/** `partyOf` names the customer or vendor of a note; empty where it refers to nobody. */
export function useSendNote(list: ListOf<CreditDebitNote>, partyOf: (note: NewNote) => string) {
  const sendNew = useSendNew<CreditDebitNote, NewNote>({
    ...READ_RIGHT_BEFORE,
    list,
    isSent: ({ noteNumber, noteType, partyName, reason, totalAmount }, note) => {
      const isAlike =
        noteType === note.noteType &&
        reason.trim() === note.reason.trim() &&
        // The service may round it to whole rupees.
        Math.abs(totalAmount - note.taxableAmount * (1 + note.gstRatePct / 100)) < 1;
      const party = partyOf(note);
      if (!isAlike || !party || partyName === party) return isAlike;
      return `${noteNumber}${partyName && ` for ${partyName}`} has just been issued. Is it yours?`;
    },
  });
  return (json: NewNote) => sendNew(json, () => request('/accounts/notes', { json, on401: 'refuse' }));
}

export function useSendVendorPayment() {
  // No list shows it. What the vendor has been paid in all grows by it.
  const sendPayment = useSendByFigure<VendorPayment>({
    name: 'Paid to this vendor in all',
    read: ({ vendorId }) => readPaid(vendorId),
    growth: ({ amount }) => amount,
    format: formatMoney,
  });
  return (payment: VendorPayment) => {
    const json = { ...payment, purchaseBillId: payment.purchaseBillId || undefined };
    return sendPayment(payment, () => request('/accounts/vendor-payments', { json, on401: 'refuse' }));
  };
}

async function readPaid(vendorId: string): Promise<Reading<number>> {
  type Creditors = { vendors?: { vendorId: string; totalPaid: number }[] | null } | null;
  const answer = await request<Creditors>('/billing/creditors', { on401: 'refuse' });
  if (!answer.ok) return { error: answer };
  const vendor = readRecords(answer.body?.vendors).find((one) => one.vendorId === vendorId);
  return { data: readAmount(vendor?.totalPaid) ?? 0 };
}
