/*
 * Turns a receipt into the values of the payment form, and judges such a form before it is saved.
 */
import type { PaymentForm } from '#app/business/money/payment-fields.tsx';
import { type ReceiptRow, receiptDay } from '#app/business/money/receipts.ts';
import type { PaymentAccount } from '#app/business/orders/orders.ts';
import { readNumber } from '#app/foundation/ui/boxes/number-input.tsx';

/** A receipt as it stands in the boxes at first. */
export function formOf(receipt: ReceiptRow, accounts: readonly PaymentAccount[] = []): PaymentForm {
  // A stored id wins. Only without one is the name looked up, and the first account of that name
  // is taken.
  const { paymentAccountId, paymentAccountName } = receipt;
  return {
    amount: String(receipt.amount),
    method: receipt.method,
    paymentAccountId: paymentAccountId || (accounts.find(({ name }) => name === paymentAccountName)?.id ?? ''),
    referenceNumber: receipt.referenceNumber ?? '',
    notes: receipt.notes ?? '',
    paymentDate: receiptDay(receipt),
  };
}

/** What keeps the receipt from being saved, or null. */
export function problemOf({ amount, paymentAccountId }: PaymentForm): string | null {
  const number = readNumber(amount);
  // NaN is not `<= 0`, so it needs the finite check to be caught.
  if (number === null || !Number.isFinite(number) || number <= 0) return 'Enter a valid payment amount';
  // Comes second, so a form with both faults reports only the amount.
  return paymentAccountId ? null : 'Select a payment account';
}
