import { readAmount, readText } from '#app/foundation/service/read-fields.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';

/** A bank debit, with what it was for. */
export type PaymentVerificationEntry = {
  id: string;
  txnDate: string;
  /** The bank's own words. */
  description: string;
  /** Without a sign. */
  amount: number;
  vendorOrExpenseName: string | null;
  /** Whose commission it was, when it was one. */
  commissionInfo: { label: string } | null;
  /** A day in the month that it is an expense of. */
  expensePeriod: string | null;
  /** The same month as people read it. */
  expensePeriodLabel: string;
  accountantNote: string | null;
  /** By accounts. From then on the entry can't be edited. */
  checkedAt: string | null;
  checkedByName: string;
  /** By the owner, who verifies it. */
  recheckedAt: string | null;
  recheckedByName: string;
};

/** The same for the screen: a text that is missing is empty. */
export type Debit = {
  id: string;
  txnDate: string;
  description: string;
  amount: number;
  payee: string;
  commission: string;
  /** "2027-01" */
  month: string;
  monthLabel: string;
  note: string;
  isChecked: boolean;
  checkedBy: string;
  isVerified: boolean;
  verifiedBy: string;
};

export function readDebit(entry: Partial<PaymentVerificationEntry>): Debit {
  return {
    id: readText(entry.id),
    txnDate: readText(entry.txnDate),
    description: readText(entry.description),
    amount: readAmount(entry.amount) ?? 0,
    payee: readText(entry.vendorOrExpenseName),
    commission: readText(entry.commissionInfo?.label),
    month: readText(entry.expensePeriod).slice(0, 7),
    monthLabel: readText(entry.expensePeriodLabel),
    note: readText(entry.accountantNote),
    isChecked: Boolean(entry.checkedAt),
    checkedBy: readText(entry.checkedByName),
    isVerified: Boolean(entry.recheckedAt),
    verifiedBy: readText(entry.recheckedByName),
  };
}

/** What a debit is called in a message: the bank's words are long, and often alike. */
export function debitName({ txnDate, amount }: Debit): string {
  return `${formatDate(txnDate)}, ${formatMoney(amount)}`;
}
