import { readAmount, readText } from '#app/foundation/service/read-fields.ts';

/** How the GST of a bill is split. */
export const GST_TREATMENTS = [
  { value: 'INTRA_STATE', label: 'CGST + SGST' },
  { value: 'INTER_STATE', label: 'IGST' },
] as const;

export type GstTreatment = (typeof GST_TREATMENTS)[number]['value'];

/** What a vendor has billed. The service works out its tax, its balance and its status. */
export type PurchaseBill = {
  id: string;
  /** The vendor's own. */
  billNumber: string;
  billDate: string;
  dueDate?: string | null;
  vendorId: string;
  vendorName: string;
  notes?: string | null;
  taxableAmount: number;
  /** 0 when it bears no GST. */
  taxAmount: number;
  totalAmount: number;
  paidAmount: number;
  balanceAmount: number;
  /** The service's word; "CANCELLED" marks a cancelled bill. */
  status: string;
};

/** A bill as its type says, whatever the service left out. */
export function readPurchaseBill(bill: Partial<PurchaseBill>): PurchaseBill {
  return {
    id: readText(bill.id),
    billNumber: readText(bill.billNumber),
    billDate: readText(bill.billDate),
    dueDate: readText(bill.dueDate),
    vendorId: readText(bill.vendorId),
    vendorName: readText(bill.vendorName),
    notes: readText(bill.notes),
    taxableAmount: readAmount(bill.taxableAmount) ?? 0,
    taxAmount: readAmount(bill.taxAmount) ?? 0,
    totalAmount: readAmount(bill.totalAmount) ?? 0,
    paidAmount: readAmount(bill.paidAmount) ?? 0,
    balanceAmount: readAmount(bill.balanceAmount) ?? 0,
    status: readText(bill.status),
  };
}

/** A bill as it is entered. Its dates are days, or empty. */
export type NewPurchaseBill = {
  vendorId: string;
  billNumber: string;
  billDate: string;
  dueDate: string;
  /** The value before GST. */
  subtotal: number;
  gstRatePct: number;
  gstTreatment: GstTreatment;
  notes: string;
};
