import { useRef } from 'react';
import { readAmount, readRecords } from '#app/foundation/service/read-fields.ts';
import { type Answer, type FailedAnswer, request, settleLostWrite } from '#app/foundation/service/request.ts';
import { isSame } from '#app/foundation/service/save-whole.ts';
import { FIRST_ARRIVED } from '#app/foundation/service/use-send-new.ts';
import type { CreditDebitNote, NewNote } from './notes.ts';
import type { NewPurchaseBill, PurchaseBill } from './purchase-bills.ts';
import type { VendorPayment } from './vendor-payments.ts';

/** What is entered into the books by hand. A field that is empty and may be is left out. */
type Entry = {
  json: object;
  /** Looks whether it is in the books; undefined where they can't be read. */
  hasArrived: () => Promise<boolean | undefined>;
};

type Shown<Row> = { data?: readonly Row[]; reload: () => Promise<{ data?: readonly Row[] }> };

export function useSendPurchaseBill(bills: Shown<PurchaseBill>) {
  return useSendEntry('purchase-bills', ({ billDate, dueDate, ...bill }: NewPurchaseBill) => ({
    json: { ...bill, billDate: billDate || undefined, dueDate: dueDate || undefined },
    hasArrived: findNew(
      bills,
      ({ vendorId, billNumber }) => vendorId === bill.vendorId && billNumber === bill.billNumber.trim(),
    ),
  }));
}

export function useSendNote(notes: Shown<CreditDebitNote>) {
  return useSendEntry('notes', (note: NewNote) => ({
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
  return useSendEntry('vendor-payments', async ({ purchaseBillId, ...payment }: VendorPayment) => {
    const before = await readPaid(payment.vendorId);
    return {
      json: { ...payment, purchaseBillId: purchaseBillId || undefined },
      // No list shows it. What the vendor has been paid in all grows by it.
      hasArrived: async () => {
        if (before === undefined) return false;
        const now = await readPaid(payment.vendorId);
        return now === undefined ? undefined : Math.abs(now - before - payment.amount) < 0.01;
      },
    };
  });
}

/**
 * Enters each once: after a lost answer the books are read anew, and again before the form sends anything else, as
 * `useSendNew` does it for what stands in a list.
 */
function useSendEntry<Typed>(where: string, entryOf: (typed: Typed) => Entry | Promise<Entry>) {
  const lost = useRef<(Entry & { answer: FailedAnswer }) | null>(null);
  return async (typed: Typed): Promise<Answer<unknown>> => {
    const earlier = lost.current;
    const hasArrived = await earlier?.hasArrived();
    if (earlier && hasArrived === undefined) return earlier.answer;
    lost.current = null;
    const entry = await entryOf(typed);
    if (earlier && hasArrived) {
      settleLostWrite();
      if (isSame(earlier.json, entry.json)) return { ok: true, status: 200, body: null };
      return { ...earlier.answer, status: 409, message: FIRST_ARRIVED, isLost: false };
    }
    const answer = await request(`/accounts/${where}`, {
      json: entry.json,
      on401: 'refuse',
      wasDone: entry.hasArrived,
    });
    if (!answer.ok && answer.isLost) lost.current = { ...entry, answer };
    return answer;
  };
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
