import { readAmount, readText } from '#app/foundation/service/read-fields.ts';

/** Money that a sales agent has recorded for an order, as the accounts desk lists it. */
export type ReceiptRow = {
  id: string;
  orderId: string;
  orderNo: string;
  customerName: string;
  customerPhone?: string | null;
  /** Who took the order. */
  salesAgentName?: string | null;
  amount: number;
  /** One of `DESK_PAYMENT_METHODS`. */
  method: string;
  referenceNumber?: string | null;
  notes?: string | null;
  /** The first moment, in UTC, of the day on which the money came. */
  paymentDate: string;
  /** Empty when the account isn't known any more. */
  paymentAccountId: string;
  paymentAccountName: string;
  /** "PENDING_VERIFICATION", "VERIFIED", or the service's word for what else became of it. */
  verificationStatus: string;
  createdAt: string;
  verifiedByName?: string | null;
  verifiedAt?: string | null;
};

/** A row as its type says, whatever the service left out. */
export function readReceiptRow(row: Partial<ReceiptRow>): ReceiptRow {
  return {
    id: readText(row.id),
    orderId: readText(row.orderId),
    orderNo: readText(row.orderNo),
    customerName: readText(row.customerName),
    customerPhone: readText(row.customerPhone),
    salesAgentName: readText(row.salesAgentName),
    amount: readAmount(row.amount) ?? 0,
    method: readText(row.method),
    referenceNumber: readText(row.referenceNumber),
    notes: readText(row.notes),
    paymentDate: readText(row.paymentDate),
    paymentAccountId: readText(row.paymentAccountId),
    paymentAccountName: readText(row.paymentAccountName),
    verificationStatus: readText(row.verificationStatus),
    createdAt: readText(row.createdAt),
    verifiedByName: readText(row.verifiedByName),
    verifiedAt: readText(row.verifiedAt),
  };
}

/** The day on which the money came, or an empty text for no date. */
export function receiptDay({ paymentDate }: Pick<ReceiptRow, 'paymentDate'>): string {
  const received = new Date(paymentDate);
  return Number.isNaN(received.getTime()) ? '' : received.toISOString().slice(0, 10);
}

/** How money comes in, in this desk's own order and words. */
export const DESK_PAYMENT_METHODS = (['CASH', 'BANK_TRANSFER', 'UPI', 'CHEQUE', 'CARD'] as const).map((value) => ({
  value,
  label: value.replace('_', ' '),
}));
