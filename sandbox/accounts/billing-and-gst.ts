/*
 * Answers the requests of the billing desk from the sample books: invoices, the summary, and
 * credit and debit notes. Invoices and bills are worked out anew from the stored orders and
 * purchase bills on each request, so a change shows in the next answer. A new note changes the
 * shared `business` in two places: it joins `business.notes`, from which the summary takes its
 * tax, and it alters the `notedAmount` of the order whose invoice it names.
 */
import { randomUUID } from 'node:crypto';
import type { AccountsSummary } from '#app/accounts/desk/billing-gst/records.ts';
import { type CreditDebitNote, NOTE_PARTY_TYPES, NOTE_TYPES, type NotePartyType } from '#app/business/books/notes.ts';
import { readText } from '#app/foundation/service/read-fields.ts';
import { indiaToday } from '#app/foundation/text/dates.ts';
import { readPositive, readRate, readTreatment } from '#sandbox/billing/purchases.ts';
import { round, sum } from '#sandbox/business/amounts.ts';
import {
  invoicedOrders,
  invoiceId,
  ledger,
  noteGst,
  noteOnBalance,
  notePartyName,
  noteTotal,
  showBill,
  showInvoice,
  vendorBalance,
} from '#sandbox/business/books.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { partyLedger } from '#sandbox/business/party-ledger.ts';
import type { StoredNote } from '#sandbox/business/records.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { ACCOUNTS_STAFF } from './order-approvals.ts';

/** The books at a glance, and the notes that change invoices and bills afterwards. */
export const billingAndGst: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const invoices = () => invoicedOrders(business).map((order) => showInvoice(business, order));
  const bills = () => business.purchaseBills.map((bill) => showBill(business, bill));

  on('GET', '/accounts/invoices', invoices, ACCOUNTS_STAFF);

  on(
    'GET',
    '/accounts/summary',
    (): AccountsSummary => {
      // Adds first and rounds once at the end, so the rounding of single records can't pile up.
      const total = (records: { totalAmount: number; taxAmount: number }[]) => ({
        total: round(sum(records.map(({ totalAmount }) => totalAmount))),
        tax: round(sum(records.map(({ taxAmount }) => taxAmount))),
      });
      const sold = total(invoices());
      const bought = total(bills());
      // Left unrounded, as the result goes into `netPayableEstimate`, which is rounded as a whole.
      // That is tax on sales plus customers' notes, less tax on purchases and vendors' notes: 1800
      // sold, -180 from a customer's note, 900 bought and no vendor's note give 720.
      const taxOfNotes = (partyType: NotePartyType) =>
        sum(business.notes.filter((note) => note.partyType === partyType).map((note) => noteGst(note).taxAmount));
      // What is receivable and payable comes from the balances of customers and vendors, not from
      // the totals above, which don't tell what has been paid.
      return {
        sales: {
          total: sold.total,
          invoiceCount: invoices().length,
          receivable: round(sum(business.customers.map(({ id }) => partyLedger(business, id).balanceDue))),
        },
        purchases: {
          payable: round(sum(business.vendors.map(({ id }) => vendorBalance(business, id)))),
          billCount: bills().length,
        },
        gst: {
          netPayableEstimate: round(sold.tax + taxOfNotes('CUSTOMER') - bought.tax - taxOfNotes('VENDOR')),
        },
        recentLedger: ledger(business).slice(0, 30),
      };
    },
    ACCOUNTS_STAFF,
  );

  on('GET', '/accounts/notes', () => business.notes.map(showNote), ACCOUNTS_STAFF);

  on(
    'POST',
    '/accounts/notes',
    ({ body }) => {
      // Looking the value up in the list, instead of taking it from the body, turns an unknown or
      // missing kind into `undefined`, which is refused below together with a blank reason.
      const noteType = NOTE_TYPES.find(({ value }) => value === body?.noteType)?.value;
      const partyType = NOTE_PARTY_TYPES.find(({ value }) => value === body?.partyType)?.value;
      const reason = readText(body?.reason).trim();
      if (!noteType || !partyType || !reason) throw new Refusal(400, 'A note needs its kind, its party and a reason.');
      // The amounts are read while the note is built, so if a reader throws, the books are still
      // untouched. Both kinds share one run of numbers: with four notes stored, the next is CN-005
      // or DN-005.
      const note: StoredNote = {
        id: randomUUID(),
        noteNumber: `${noteType === 'CREDIT_NOTE' ? 'CN' : 'DN'}-${String(business.notes.length + 1).padStart(3, '0')}`,
        issuedOn: indiaToday(),
        noteType,
        partyType,
        invoiceId: body.invoiceId,
        customerId: body.customerId,
        purchaseBillId: body.purchaseBillId,
        vendorId: body.vendorId,
        reason,
        taxableAmount: readPositive(body.taxableAmount),
        gstRatePct: readRate(body.gstRatePct),
        gstTreatment: readTreatment(body.gstTreatment),
      };
      // Puts the newest note first, the order in which the list is sent. It has to follow the
      // numbering above, which counts the notes stored so far.
      business.notes.unshift(note);
      const order = business.orders.find((candidate) => invoiceId(candidate) === note.invoiceId);
      // Notes on the same invoice add up, starting from 0 for an order without any. A note that
      // matches no order's invoice is kept all the same and changes no order.
      if (order) order.notedAmount = round((order.notedAmount ?? 0) + noteOnBalance(note));
      return showNote(note);
    },
    ACCOUNTS_STAFF,
  );

  // The party's name and the total are worked out at each reading and not stored with the note.
  function showNote(note: StoredNote): CreditDebitNote {
    const { id, noteNumber, noteType, reason } = note;
    return { id, noteNumber, noteType, reason, partyName: notePartyName(business, note), totalAmount: noteTotal(note) };
  }
};
