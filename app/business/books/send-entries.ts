import { type RequestOptions, request } from '#app/foundation/service/request.ts';
import type { CreditDebitNote, NewNote } from './notes.ts';
import type { NewPurchaseBill, PurchaseBill } from './purchase-bills.ts';
import type { VendorPayment } from './vendor-payments.ts';

/**
 * What is entered into the books by hand. A field that is empty and may be is left out. After a lost answer the list that
 * shows the entry tells whether it has arrived, so that nobody enters it twice.
 */
type Shown<Row> = { data?: readonly Row[]; reload: () => Promise<{ data?: readonly Row[] }> };

export function sendPurchaseBill({ billDate, dueDate, ...bill }: NewPurchaseBill, bills: Shown<PurchaseBill>) {
  const { vendorId, billNumber } = bill;
  return send('purchase-bills', { ...bill, billDate: billDate || undefined, dueDate: dueDate || undefined }, async () =>
    // A vendor gives each number once.
    (await bills.reload()).data?.some((stored) => stored.vendorId === vendorId && stored.billNumber === billNumber),
  );
}

export function sendVendorPayment({ purchaseBillId, ...payment }: VendorPayment, bills: Shown<PurchaseBill>) {
  const paidOf = (rows: readonly PurchaseBill[] = []) => rows.find(({ id }) => id === purchaseBillId)?.paidAmount ?? 0;
  const before = paidOf(bills.data);
  return send('vendor-payments', { ...payment, purchaseBillId: purchaseBillId || undefined }, async () => {
    // No list shows one that pays no bill.
    const paid = purchaseBillId ? paidOf((await bills.reload()).data) - before : 0;
    return Math.abs(paid - payment.amount) < 0.01;
  });
}

export function sendNote(note: NewNote, notes: Shown<CreditDebitNote>) {
  const known = notes.data && new Set(notes.data.map(({ id }) => id));
  return send('notes', note, async () =>
    (await notes.reload()).data?.some(
      ({ id, noteType, reason }) => known?.has(id) === false && noteType === note.noteType && reason === note.reason,
    ),
  );
}

function send(where: string, json: object, wasDone: RequestOptions['wasDone']) {
  return request(`/accounts/${where}`, { json, on401: 'refuse', wasDone });
}
