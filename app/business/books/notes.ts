import { readAmount, readText } from '#app/foundation/service/read-fields.ts';
import type { GstTreatment } from './purchase-bills.ts';

export const NOTE_TYPES = [
  { value: 'CREDIT_NOTE', label: 'Credit Note' },
  { value: 'DEBIT_NOTE', label: 'Debit Note' },
] as const;

export type NoteType = (typeof NOTE_TYPES)[number]['value'];

/** A customer's note refers to an invoice, a vendor's to a purchase bill. */
export const NOTE_PARTY_TYPES = [
  { value: 'CUSTOMER', label: 'Customer' },
  { value: 'VENDOR', label: 'Vendor' },
] as const;

export type NotePartyType = (typeof NOTE_PARTY_TYPES)[number]['value'];

/** What changes an invoice or a purchase bill afterwards. The service numbers it and works out its total. */
export type CreditDebitNote = {
  id: string;
  noteNumber: string;
  noteType: string;
  partyName: string;
  reason: string;
  totalAmount: number;
};

/** A note as its type says, whatever the service left out. */
export function readNote(note: Partial<CreditDebitNote>): CreditDebitNote {
  return {
    id: readText(note.id),
    noteNumber: readText(note.noteNumber),
    noteType: readText(note.noteType),
    partyName: readText(note.partyName),
    reason: readText(note.reason),
    totalAmount: readAmount(note.totalAmount) ?? 0,
  };
}

/** A note as it is issued: with the invoice and its customer, or the purchase bill and its vendor, or neither. */
export type NewNote = {
  noteType: NoteType;
  partyType: NotePartyType;
  invoiceId?: string;
  customerId?: string;
  purchaseBillId?: string;
  vendorId?: string;
  reason: string;
  taxableAmount: number;
  gstRatePct: number;
  gstTreatment: GstTreatment;
};
