import { readAmount, readRecords } from '#app/foundation/service/read-fields.ts';
import { request } from '#app/foundation/service/request.ts';
import { useSendOnce, watchGrowth } from '#app/foundation/service/use-send-once.ts';
import type { CreditDebitNote, NewNote } from './notes.ts';
import type { NewPurchaseBill, PurchaseBill } from './purchase-bills.ts';
import type { VendorPayment } from './vendor-payments.ts';

/** What is entered into the books by hand, each once. A field that is empty and may be is left out. */

type Shown<Row> = { data?: readonly Row[]; reload: () => Promise<{ data?: readonly Row[] }> };

export function useSendPurchaseBill(bills: Shown<PurchaseBill>) {
  return useSendOnce('/accounts/purchase-bills', ({ billDate, dueDate, ...bill }: NewPurchaseBill) => ({
    json: { ...bill, billDate: billDate || undefined, dueDate: dueDate || undefined },
    hasArrived: findNew(
      bills,
      ({ vendorId, billNumber }) => vendorId === bill.vendorId && billNumber.trim() === bill.billNumber.trim(),
    ),
  }));
}

export function useSendNote(notes: Shown<CreditDebitNote>) {
  return useSendOnce('/accounts/notes', (note: NewNote) => ({
    json: note,
    hasArrived: findNew(
      notes,
      ({ noteType, reason, totalAmount }) =>
        noteType === note.noteType &&
        reason.trim() === note.reason.trim() &&
        // The service may round it to whole rupees.
        Math.abs(totalAmount - note.taxableAmount * (1 + note.gstRatePct / 100)) < 1,
    ),
  }));
}

export function useSendVendorPayment() {
  return useSendOnce('/accounts/vendor-payments', async ({ purchaseBillId, ...payment }: VendorPayment) => ({
    json: { ...payment, purchaseBillId: purchaseBillId || undefined },
    // No list shows it. What the vendor has been paid in all grows by it.
    hasArrived: await watchGrowth(() => readPaid(payment.vendorId), payment.amount),
  }));
}

/** Finds an entry that wasn't in its list before. */
function findNew<Row extends { id: string }>({ data, reload }: Shown<Row>, isSent: (row: Row) => boolean) {
  const known = data && new Set(data.map(({ id }) => id));
  return async () => (await reload()).data?.some((row) => known?.has(row.id) === false && isSent(row));
}

async function readPaid(vendorId: string): Promise<number | undefined> {
  type Creditors = { vendors?: { vendorId: string; totalPaid: number }[] | null } | null;
  const answer = await request<Creditors>('/billing/creditors', { on401: 'refuse' });
  if (!answer.ok) return undefined;
  return readAmount(readRecords(answer.body?.vendors).find((vendor) => vendor.vendorId === vendorId)?.totalPaid) ?? 0;
}
