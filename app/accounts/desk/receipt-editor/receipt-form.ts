import type { PaymentForm } from '#app/business/money/payment-fields.tsx';
import { type ReceiptRow, receiptDay } from '#app/business/money/receipts.ts';
import { readNumber } from '#app/foundation/ui/number-input.tsx';

/** A receipt as it stands in the boxes at first. */
export function formOf(receipt: ReceiptRow): PaymentForm {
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
export function problemOf({ amount, paymentAccountId }: PaymentForm): string | null {
  const number = readNumber(amount);
  if (number === null || !Number.isFinite(number) || number <= 0) return 'Enter a valid payment amount';
  return paymentAccountId ? null : 'Select a payment account';
}
