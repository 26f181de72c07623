/*
 * Holds the transport form as typed, checks it and turns it into a request body. bookTransport
 * calls findTransportProblem first and writes the body only when that gives an empty text.
 */
import type { TransportChargesType } from '#app/business/orders/vocabularies.ts';
import { readNumber } from '#app/foundation/ui/boxes/number-input.tsx';

/** The transport section of a card, as typed. */
export type TransportForm = {
  transportName: string;
  lrNumber: string;
  transportChargesType: TransportChargesType;
  transportBy: string;
  /**
   * Kept as text, so that an empty box stays different from a typed 0.
   */
  totalTransportCharges: string;
  notes: string;
};

export const NO_TRANSPORT: TransportForm = {
  transportName: '',
  lrNumber: '',
  transportChargesType: 'TOPAY',
  transportBy: '',
  totalTransportCharges: '',
  notes: '',
};

/** What is still missing, or an empty text. */
export function findTransportProblem(form: TransportForm, itemIds: readonly string[]): string {
  // Only the first problem is told: items, then name, then charges.
  if (itemIds.length === 0) return 'Select at least one item';
  if (!form.transportName.trim()) return 'Enter transport name';
  const charges = readNumber(form.totalTransportCharges);
  const isPaid = form.transportChargesType === 'PREPAID';
  // An empty charge reads as null and is refused for PREPAID, as is -5; 0 passes. Other types skip
  // this check.
  return isPaid && (charges === null || charges < 0) ? 'Enter total transport charges' : '';
}

/** The body of POST /dispatch/book-transport. Charges and notes are sent whoever pays. */
export function writeTransport(orderId: string, itemIds: readonly string[], form: TransportForm) {
  // The name goes out as typed, since trimming serves only the check. Empty optional texts become
  // undefined, and a charge that can't be read becomes 0.
  return {
    orderId,
    itemIds,
    transportName: form.transportName,
    lrNumber: form.lrNumber || undefined,
    transportChargesType: form.transportChargesType,
    transportBy: form.transportBy || undefined,
    totalTransportCharges: readNumber(form.totalTransportCharges) ?? 0,
    notes: form.notes || undefined,
  };
}
