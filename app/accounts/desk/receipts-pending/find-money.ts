import type { BankLineSearch } from '#app/accounts/bank-lines/use-bank-lines.ts';
import type { RazorpayPayment } from '#app/accounts/desk/gateway-payments/gateway-payments.ts';
import type { BankLine } from '#app/business/money/bank-transactions.ts';
import { type ReceiptRow, receiptDay } from '#app/business/money/receipts.ts';
import type { PaymentAccount } from '#app/business/orders/orders.ts';
import { GST_BANK_ACCOUNT_NUMBER } from '#app/foundation/settings.ts';
import { addDays, indiaDay } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { lastTenDigits } from '#app/foundation/text/phones.ts';
import type { BadgeTone } from '#app/foundation/ui/badge.tsx';

type Received = Pick<ReceiptRow, 'amount' | 'paymentDate'>;

/** The digits of the account that a receipt's money should be in; empty for cash, and for accounts nobody knows any more. */
export function accountDigits(
  { paymentAccountName }: Pick<ReceiptRow, 'paymentAccountName'>,
  accounts: readonly PaymentAccount[],
): string {
  return digitsOf(accounts.find(({ name }) => name === paymentAccountName)?.accountNumber);
}

/** Credits of exactly the receipt's amount on its day; null where no bank can know of it. */
export function bankSearch(receipt: Received, digits: string): BankLineSearch | null {
  const day = receiptDay(receipt);
  const amount = String(receipt.amount);
  if (!digits || !day) return null;
  return {
    crDr: 'CR',
    amountMin: amount,
    amountMax: amount,
    fromDate: day,
    toDate: day,
    limit: '50',
    // Other accounts are often known by their last digits alone, which the service can't search for.
    ...(digits === GST_BANK_ACCOUNT_NUMBER && { accountNumber: digits }),
  };
}

export function linesOfAccount(lines: readonly BankLine[], digits: string): BankLine[] {
  return lines.filter(({ accountNumber }) => digitsOf(accountNumber).endsWith(digits));
}

/** What a receipt is verified with: the bank's own reference, or the beginning of what it wrote. */
export function bankReference({ chequeNo, description }: Pick<BankLine, 'chequeNo' | 'description'>): string {
  return chequeNo || description.slice(0, 50);
}

type Known = {
  /** All that the search has found. */
  lines: readonly BankLine[];
  waiting: readonly ReceiptRow[];
  decided: readonly ReceiptRow[];
  accounts: readonly PaymentAccount[];
};

/**
 * The other receipt that a credit has verified already, in words; empty for one that is free. Where its mark got lost, the
 * reference tells it that the receipt was verified with, as long as no other credit is marked for that receipt.
 */
export function otherReceiptOf(credit: BankLine, receipt: ReceiptRow, { lines, waiting, decided, accounts }: Known) {
  const { matchedPaymentId, reviewNote, chequeNo, description } = credit;
  if (matchedPaymentId === receipt.id) return '';
  const isUnmarked = (other: ReceiptRow) =>
    isOfSameMoney(other, receipt) &&
    (isVerifiedWith(other, bankReference(credit)) || isOfTransfer(other, `${chequeNo} ${description}`)) &&
    linesOfAccount([credit], accountDigits(other, accounts)).length > 0 &&
    !lines.some((line) => line.matchedPaymentId === other.id);
  const other = matchedPaymentId
    ? [...waiting, ...decided].find(({ id }) => id === matchedPaymentId)
    : decided.find(isUnmarked);
  if (other) return nameOther(other, receipt);
  return matchedPaymentId && `another receipt${reviewNote && ` (“${reviewNote}”)`}`;
}

/**
 * The other receipts that were verified with the transfer of this reference, in words. It may have paid for several orders,
 * and then neither day nor amount tells that it is the same.
 */
export function twinsOf(receipt: ReceiptRow, reference: string, decided: readonly ReceiptRow[]): string {
  const numbers = transferNumbers(reference, receipt);
  return decided
    .filter((other) => other.id !== receipt.id && other.verificationStatus === 'VERIFIED')
    .filter((other) => transferNumbers(other.referenceNumber, other).some((number) => numbers.includes(number)))
    .map((other) => `${nameOther(other, receipt)} (${formatMoney(other.amount)})`)
    .join(' and ');
}

/** A customer's phone number stands in all that he pays. */
function transferNumbers(reference: string | null | undefined, { customerPhone }: ReceiptRow): string[] {
  const numbers = reference?.match(/\d{6,}/g) ?? [];
  return numbers.filter((number) => lastTenDigits(number) !== lastTenDigits(customerPhone));
}

function nameOther({ orderNo }: ReceiptRow, receipt: ReceiptRow): string {
  return `${orderNo === receipt.orderNo ? 'another' : 'the'} receipt of ${orderNo}`;
}

/** Another receipt that the same credit could verify. */
export function isOfSameMoney(other: ReceiptRow, receipt: ReceiptRow): boolean {
  return other.id !== receipt.id && other.amount === receipt.amount && receiptDay(other) === receiptDay(receipt);
}

/** An empty reference left the agent's own where it was. */
export function isVerifiedWith({ verificationStatus, referenceNumber }: ReceiptRow, reference: string): boolean {
  return verificationStatus === 'VERIFIED' && (!reference || referenceNumber?.trim() === reference.trim());
}

/** The bank writes a transfer's number among other words, people write it alone. Without one ("GPay") nothing tells. */
function isOfTransfer({ verificationStatus, referenceNumber }: ReceiptRow, reference: string): boolean {
  const [part = '', whole = ''] = [referenceNumber ?? '', reference]
    .map((text) => text.trim().toUpperCase())
    .sort((one, other) => one.length - other.length);
  return verificationStatus === 'VERIFIED' && /\d{6}/.test(part) && whole.includes(part);
}

/** Customers often pay online before the agent records it, and seldom after. */
export function gatewaySearch({ amount, paymentDate }: Received): Record<string, string> {
  const day = indiaDay(paymentDate);
  return { amount: String(amount), fromDate: addDays(day, -7), toDate: addDays(day, 1), limit: '50' };
}

/** Whether an online payment can belong to this receipt, with its badge. */
export function candidateState(
  { status, matchedPaymentId, matchedOrderNo }: RazorpayPayment,
  receiptId: string,
): { canMatch: boolean; label: string; tone: BadgeTone } {
  if (matchedPaymentId && matchedPaymentId !== receiptId) {
    return { canMatch: false, label: ['MATCHED', matchedOrderNo].filter(Boolean).join(' '), tone: 'green' };
  }
  const isCaptured = status === 'captured';
  return { canMatch: isCaptured, label: status.toUpperCase(), tone: isCaptured ? 'grey' : 'red' };
}

export function candidateText({ method, contact, vpa, bank, wallet, email }: RazorpayPayment): string {
  return [method?.toUpperCase(), contact, vpa || bank || wallet || email].filter(Boolean).join(' · ');
}

function digitsOf(accountNumber: string | null | undefined): string {
  return String(accountNumber ?? '').replace(/\D/g, '');
}
