import type { Debit } from './records.ts';

type DecisionTexts = {
  bulkLabel: string;
  /** Stands over the debit while it keeps its place; null where one goes on with the same debit. */
  outcome: string | null;
  /** Which of the selected debits it is for. */
  isFor: (debit: Debit) => boolean;
  /** Whether it has been decided so. A debit that has left the list is undefined. */
  isDone: (debit: Debit | undefined) => boolean;
  /** Asked before many. */
  bulkQuestion?: (count: number) => string;
  refused: string;
  /** What many couldn't be. */
  done: string;
};

/** What is decided about a debit, by the last part of its path. */
export const DECISIONS = {
  check: {
    bulkLabel: 'Bulk Check',
    outcome: 'Checked',
    isFor: ({ isChecked, payee }) => !isChecked && payee !== '',
    isDone: (debit) => debit?.isChecked === true,
    refused: 'Could not mark as checked',
    done: 'checked',
  },
  recheck: {
    bulkLabel: 'Bulk Verify',
    outcome: 'Verified',
    isFor: ({ isVerified, payee }) => !isVerified && payee !== '',
    isDone: (debit) => debit?.isVerified !== false,
    bulkQuestion: (count) =>
      `Verify ${count} entries as Ivander and move them to Payment History? Any not yet checked will be checked and verified in one step.`,
    refused: 'Could not recheck',
    done: 'verified',
  },
  uncheck: {
    bulkLabel: 'Bulk Undo',
    outcome: null,
    isFor: ({ isChecked, isVerified }) => isChecked && !isVerified,
    isDone: (debit) => debit?.isChecked === false,
    bulkQuestion: (count) =>
      `Undo Checked for ${count} entries? Their Vendor/Expense, Expense Month and Note will become editable again.`,
    refused: 'Could not undo Checked',
    done: 'undone',
  },
} as const satisfies Record<string, DecisionTexts>;

export type Decision = keyof typeof DECISIONS;

/** Only the owner verifies, and so never checks first; accounts checks. */
export type Rights = { canVerify: boolean; canCheck: boolean };

export function bulkDecisions({ canVerify, canCheck }: Rights): Decision[] {
  if (canVerify) return ['recheck', 'uncheck'];
  return canCheck ? ['check', 'uncheck'] : [];
}
