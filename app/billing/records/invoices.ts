import { readAmount, readText } from '#app/foundation/service/read-fields.ts';

/** The GST invoice of an order. */
export type Invoice = {
  id: string;
  invoiceNumber: string;
  customerId: string;
  customerName: string;
  gstNumber?: string | null;
  taxAmount: number;
  totalAmount: number;
  /** What the customer still owes on it. */
  balanceAmount: number;
  /** The service's word for how far it got on WhatsApp. */
  whatsappStatus: string;
};

/** An invoice as its type says, whatever the service left out. */
export function readInvoice(invoice: Partial<Invoice>): Invoice {
  return {
    id: readText(invoice.id),
    invoiceNumber: readText(invoice.invoiceNumber),
    customerId: readText(invoice.customerId),
    customerName: readText(invoice.customerName),
    gstNumber: readText(invoice.gstNumber),
    taxAmount: readAmount(invoice.taxAmount) ?? 0,
    totalAmount: readAmount(invoice.totalAmount) ?? 0,
    balanceAmount: readAmount(invoice.balanceAmount) ?? 0,
    whatsappStatus: readText(invoice.whatsappStatus),
  };
}
