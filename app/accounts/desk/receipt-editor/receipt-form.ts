import { type ReceiptRow, receiptDay } from '#app/accounts/records/receipts.ts';
import { readNumber } from '#app/foundation/ui/number-input.tsx';

/** A receipt as it is typed. */
export type ReceiptForm = {
  amount: string;
  method: string;
  paymentAccountId: string;
  referenceNumber: string;
  notes: string;
  /** A day. */
  paymentDate: string;
};

export function formOf(receipt: ReceiptRow): ReceiptForm {
  return {
    amount: String(receipt.amount),
    method: receipt.method,
    paymentAccountId: receipt.paymentAccountId,
    referenceNumber: receipt.referenceNumber ?? '',
    notes: receipt.notes ?? '',
    paymentDate: receiptDay(receipt),
  };
}

/** What keeps the receipt from being saved, or null. */
export function problemOf({ amount, paymentAccountId }: ReceiptForm): string | null {
  const number = readNumber(amount);
  if (number === null || !Number.isFinite(number) || number <= 0) return 'Enter a valid payment amount';
  return paymentAccountId ? null : 'Select a payment account';
}
