import { request } from '#app/foundation/service/request.ts';
import type { NewNote } from './notes.ts';
import type { NewPurchaseBill } from './purchase-bills.ts';
import type { VendorPayment } from './vendor-payments.ts';

/** What is entered into the books by hand. A field that is empty and may be is left out. */

export function sendPurchaseBill({ billDate, dueDate, ...bill }: NewPurchaseBill) {
  return send('purchase-bills', { ...bill, billDate: billDate || undefined, dueDate: dueDate || undefined });
}

export function sendVendorPayment({ purchaseBillId, ...payment }: VendorPayment) {
  return send('vendor-payments', { ...payment, purchaseBillId: purchaseBillId || undefined });
}

export function sendNote(note: NewNote) {
  return send('notes', note);
}

function send(where: string, json: object) {
  return request(`/accounts/${where}`, { json, on401: 'refuse' });
}
