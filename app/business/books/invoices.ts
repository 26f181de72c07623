import { readAmount, readText } from '#app/foundation/service/read-fields.ts';

/** The GST invoice of an order. */
export type Invoice = {
  id: string;
  invoiceNumber: string;
  /** An instant. */
  issueDate: string;
  customerId: string;
  customerName: string;
  customerPhone: string;
  customerCity: string;
  customerState: string;
  gstNumber: string;
  salesAgentName: string;
  /** What the total is made of; null where the service says nothing. */
  taxableAmount: number | null;
  discountAmount: number | null;
  igstAmount: number | null;
  sgstAmount: number | null;
  cgstAmount: number | null;
  taxAmount: number;
  totalAmount: number;
  /** What the customer still owes on it. */
  balanceAmount: number;
  /** The service's word for how far it got on WhatsApp. */
  whatsappStatus: string;
  /** Its PDF then says so, and why. */
  cancelled: boolean;
  cancellationReason: string;
};

/** An invoice as its type says, whatever the service left out. */
export function readInvoice(invoice: Partial<Invoice>): Invoice {
  return {
    id: readText(invoice.id),
    invoiceNumber: readText(invoice.invoiceNumber),
    issueDate: readText(invoice.issueDate),
    customerId: readText(invoice.customerId),
    customerName: readText(invoice.customerName),
    customerPhone: readText(invoice.customerPhone),
    customerCity: readText(invoice.customerCity),
    customerState: readText(invoice.customerState),
    gstNumber: readText(invoice.gstNumber),
    salesAgentName: readText(invoice.salesAgentName),
    taxableAmount: readAmount(invoice.taxableAmount),
    discountAmount: readAmount(invoice.discountAmount),
    igstAmount: readAmount(invoice.igstAmount),
    sgstAmount: readAmount(invoice.sgstAmount),
    cgstAmount: readAmount(invoice.cgstAmount),
    taxAmount: readAmount(invoice.taxAmount) ?? 0,
    totalAmount: readAmount(invoice.totalAmount) ?? 0,
    balanceAmount: readAmount(invoice.balanceAmount) ?? 0,
    whatsappStatus: readText(invoice.whatsappStatus),
    cancelled: invoice.cancelled === true,
    cancellationReason: readText(invoice.cancellationReason),
  };
}
