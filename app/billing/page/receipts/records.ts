import { readAmount, readText } from '#app/foundation/service/read-fields.ts';

/** What was received for the invoice of one order. */
export type ReceiptVoucher = {
  orderId: string;
  receiptNumber: string;
  /** An instant. */
  receiptDate: string;
  invoiceNumber: string;
  customerName: string;
  customerPhone: string;
  /** How many payments accounts has found. */
  paymentCount: number;
  invoiceAmount: number;
  receivedAmount: number;
  /** What is still owed on the invoice. */
  balanceAmount: number;
};

/** A voucher as its type says, whatever the service left out. */
export function readReceiptVoucher(voucher: Partial<ReceiptVoucher>): ReceiptVoucher {
  return {
    orderId: readText(voucher.orderId),
    receiptNumber: readText(voucher.receiptNumber),
    receiptDate: readText(voucher.receiptDate),
    invoiceNumber: readText(voucher.invoiceNumber),
    customerName: readText(voucher.customerName),
    customerPhone: readText(voucher.customerPhone),
    paymentCount: readAmount(voucher.paymentCount) ?? 0,
    invoiceAmount: readAmount(voucher.invoiceAmount) ?? 0,
    receivedAmount: readAmount(voucher.receivedAmount) ?? 0,
    balanceAmount: readAmount(voucher.balanceAmount) ?? 0,
  };
}
