import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';

/** How far a line of a bank statement is explained. */
export const RECONCILE_STATUSES = [
  'MATCHED_PAYMENT',
  'MATCHED_VENDOR',
  'MATCHED_EXPENSE',
  'MATCHED_COMMISSION',
  'MATCHED_SALARY',
  'MANUAL_REVIEW',
  'UNMATCHED',
  'IGNORED',
] as const;

export type ReconcileStatus = (typeof RECONCILE_STATUSES)[number];

/** One line of an imported bank statement. */
export type BankTransaction = {
  id: string;
  /** As the statement writes it, perhaps with more than digits. */
  accountNumber: string;
  /** A day or an instant. */
  txnDate: string;
  /** The bank's own words. */
  description: string;
  /** Without a sign, whichever way the money went. May arrive as a decimal text. */
  amount: number | string;
  /** "CR" is money that came in, "DR" money that went out. */
  crDr: 'CR' | 'DR';
  /** The account's balance after this line. May arrive as a decimal text. */
  balance: number | string;
  /** The number of a cheque, or the bank's reference. */
  chequeNo?: string | null;
  reconcileStatus: ReconcileStatus;
  /** Left by whoever explained it. */
  reviewNote?: string | null;
  matchedPayment?: { id: string; referenceNumber?: string | null; order: { id: string } } | null;
  matchedVendor?: { id: string; name: string } | null;
  expenseCategory?: { id: string; name: string } | null;
  reconciledBy?: { fullName: string } | null;
};

/** What debits are posted to when no vendor is paid, and the words of the bank by which it is recognised. */
export type ExpenseCategory = { id: string; name: string; keywords?: { id: string; keyword: string }[] | null };

/** What a person chooses a line by. */
export type BankLine = Pick<
  BankTransaction,
  'id' | 'accountNumber' | 'txnDate' | 'description' | 'crDr' | 'reconcileStatus'
> & {
  amount: number;
  chequeNo: string;
  /** The receipt that it has verified already; empty without one. */
  matchedPaymentId: string;
  reviewNote: string;
};

/** The lines of an answer of GET /bank-statement/transactions; an answer without a list has none. */
export function readBankLines(answer: { data?: readonly BankTransaction[] | null }): BankLine[] {
  return readRecords(answer.data).map((line) => ({
    id: readText(line.id),
    accountNumber: readText(line.accountNumber),
    txnDate: readText(line.txnDate),
    description: readText(line.description),
    amount: readAmount(line.amount) ?? 0,
    crDr: line.crDr,
    chequeNo: readText(line.chequeNo),
    reconcileStatus: line.reconcileStatus,
    matchedPaymentId: readText(line.matchedPayment?.id),
    reviewNote: readText(line.reviewNote),
  }));
}
