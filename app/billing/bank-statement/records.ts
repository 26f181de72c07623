/*
 * Turns what the service sends about bank lines into records with no gaps: a missing amount
 * becomes 0, a missing relation null. `readLinePage` does this for a page of lines and
 * `readSummary` for an account's totals, both by way of small readers for single fields. The
 * components then work with these shapes and look up the label, colour and icon of a state in
 * `STATE_LOOKS`.
 */
import { CircleAlert, CircleCheck, CircleX, Clock, type LucideIcon } from 'lucide-react';
import type { BankTransaction, ReconcileStatus } from '#app/business/money/bank-transactions.ts';
import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import type { BadgeTone } from '#app/foundation/ui/badge.tsx';

/** How each state of a line shows. */
export const STATE_LOOKS: Record<ReconcileStatus, { label: string; tone: BadgeTone; Glyph: LucideIcon }> = {
  MATCHED_PAYMENT: { label: 'Payment Matched', tone: 'green', Glyph: CircleCheck },
  MATCHED_VENDOR: { label: 'Vendor Matched', tone: 'blue', Glyph: CircleCheck },
  MATCHED_EXPENSE: { label: 'Expense Matched', tone: 'purple', Glyph: CircleCheck },
  MATCHED_COMMISSION: { label: 'Commission Matched', tone: 'blue', Glyph: CircleCheck },
  MATCHED_SALARY: { label: 'Salary Matched', tone: 'teal', Glyph: CircleCheck },
  MANUAL_REVIEW: { label: 'Needs Review', tone: 'yellow', Glyph: CircleAlert },
  UNMATCHED: { label: 'Unmatched', tone: 'grey', Glyph: Clock },
  IGNORED: { label: 'Ignored', tone: 'red', Glyph: CircleX },
};

export type Named = { id: string; name: string };

/** A line of the statement for this page: a text that is missing is empty. */
export type StatementLine = {
  id: string;
  txnDate: string;
  description: string;
  /**
   * The size of the movement; `movementText` takes its sign from `isDebit`.
   */
  amount: number;
  isDebit: boolean;
  /**
   * Also 0 when the service sent no balance, so a 0 doesn't prove an empty account.
   */
  balance: number;
  chequeNo: string;
  /**
   * Taken over as text without a check against the known states, which is why a lookup in
   * `STATE_LOOKS` needs a fallback, as in the question of the mapping dialog.
   */
  state: ReconcileStatus;
  note: string;
  payment: { id: string; orderId: string; reference: string } | null;
  vendor: Named | null;
  category: Named | null;
  /**
   * The full name of the person, empty if none was sent.
   */
  reconciledBy: string;
};

/**
 * Without a total in the answer, the rows of this page are counted instead: 20 rows then give a
 * total of 20, and no further pages are offered.
 */
export function readLinePage(answer: { data: BankTransaction[]; total?: number }) {
  const rows = asList(answer.data).map(readLine);
  return { rows, total: readAmount(answer.total) ?? rows.length };
}

/**
 * Only 'DR' makes a debit; any other direction, or none, counts as a credit.
 */
function readLine(line: BankTransaction): StatementLine {
  const { matchedPayment: payment } = line;
  return {
    id: readText(line.id),
    txnDate: readText(line.txnDate),
    description: readText(line.description),
    amount: readAmount(line.amount) ?? 0,
    isDebit: line.crDr === 'DR',
    balance: readAmount(line.balance) ?? 0,
    chequeNo: readText(line.chequeNo),
    state: readText(line.reconcileStatus) as ReconcileStatus,
    note: readText(line.reviewNote),
    payment: payment
      ? {
          id: readText(payment.id),
          orderId: readText(payment.order?.id),
          reference: readText(payment.referenceNumber),
        }
      : null,
    vendor: line.matchedVendor ? readNamed(line.matchedVendor) : null,
    category: line.expenseCategory ? readNamed(line.expenseCategory) : null,
    reconciledBy: readText(line.reconciledBy?.fullName),
  };
}

function readNamed({ id, name }: Partial<Named>): Named {
  return { id: readText(id), name: readText(name) };
}

export const readNamedList = (rows: Partial<Named>[]): Named[] => asList(rows).map(readNamed);

/** What an account's lines come to, as the service sends it: a group without lines is missing. */
export type StatementSummary = {
  lastBalance?: { balance: number | string; txnDate: string } | null;
  /**
   * One group for each direction. A sum may come as a number, as text or as null, so it goes
   * through `readAmount`.
   */
  byCrDr?: { crDr: 'CR' | 'DR'; _sum: { amount: number | string | null }; _count: number }[] | null;
  byStatus?: { reconcileStatus: ReconcileStatus; _count: number }[] | null;
  total?: number;
};

export type Summary = {
  last: { balance: number; txnDate: string } | null;
  credits: { amount: number; count: number };
  debits: { amount: number; count: number };
  /**
   * Lines in MANUAL_REVIEW and UNMATCHED together, shown as the count on the review tab.
   */
  needsReview: number;
  total: number;
};

/**
 * Statuses are added up by group: 3 in MANUAL_REVIEW, 4 UNMATCHED and 2 IGNORED give a
 * `needsReview` of 7.
 */
export function readSummary({ lastBalance, byCrDr, byStatus, total }: StatementSummary): Summary {
  // A direction without lines has no group, and then both its amount and its count are 0.
  const groupOf = (direction: 'CR' | 'DR') => {
    const group = readRecords(byCrDr).find(({ crDr }) => crDr === direction);
    return { amount: readAmount(group?._sum?.amount) ?? 0, count: readAmount(group?._count) ?? 0 };
  };
  // `last` stays null when no balance is known, which keeps that apart from a balance of 0.
  return {
    last: lastBalance
      ? { balance: readAmount(lastBalance.balance) ?? 0, txnDate: readText(lastBalance.txnDate) }
      : null,
    credits: groupOf('CR'),
    debits: groupOf('DR'),
    needsReview: readRecords(byStatus)
      .filter(({ reconcileStatus }) => reconcileStatus === 'MANUAL_REVIEW' || reconcileStatus === 'UNMATCHED')
      .reduce((sum, { _count }) => sum + (readAmount(_count) ?? 0), 0),
    total: readAmount(total) ?? 0,
  };
}

/** The answer to an import. */
export type StatementImportResult = {
  /** New lines. */
  imported: number;
  /** Lines that were there already. */
  skipped: number;
  /** Whose statement it was. */
  accountNumber?: string | null;
  /** What the service made of the new lines. */
  summary: Record<'matched_payment' | 'matched_vendor' | 'matched_expense' | 'manual_review', number>;
};

/** One file that was imported. */
export type ImportSession = {
  id: string;
  fileName: string;
  createdAt: string;
  importedBy?: { fullName: string } | null;
  rowsImported: number;
  rowsSkipped: number;
  /** "COMPLETED", "FAILED", or how far it is. */
  status: string;
};
