import type { BankLine, ReconcileStatus } from '#app/business/money/bank-transactions.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { MatchTable } from './match-table.tsx';

type BankLineTableProps = {
  lines: readonly BankLine[];
  /** The state of lines that were matched in this way before. It is marked, and they can be chosen again. */
  matchedStatus: ReconcileStatus;
  /** Rests every button while a match is on its way. */
  busy: boolean;
  onMatch: (line: BankLine) => void;
};

/** Bank debits or credits to choose from: the one that paid a receipt, a commission or a salary. */
export function BankLineTable({ lines, matchedStatus, busy, onMatch }: BankLineTableProps) {
  const choices = lines.map((line) => ({
    id: line.id,
    date: formatDate(line.txnDate),
    text: (
      // Phones show no tooltip, so there it stands in full.
      <div className="truncate phone:whitespace-normal phone:break-words" title={line.description}>
        {line.description || '—'}
      </div>
    ),
    amount: line.amount,
    isDebit: line.crDr === 'DR',
    state: { label: line.reconcileStatus, tone: line.reconcileStatus === matchedStatus ? 'green' : 'grey' } as const,
    canMatch: true,
    onMatch: () => onMatch(line),
  }));
  return <MatchTable heading="Description" choices={choices} busy={busy} />;
}
