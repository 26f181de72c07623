import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import type { BankLine, ReconcileStatus } from './bank-transactions.ts';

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
  return (
    <table className="data-table mobile-stack mobile-stack-grid">
      <thead>
        <tr>
          <th>Date</th>
          <th>Description</th>
          <th className="amount">Amount</th>
          <th>Status</th>
          <th aria-label="Action" />
        </tr>
      </thead>
      <tbody>
        {lines.map((line) => (
          <tr key={line.id}>
            <td className="whitespace-nowrap">{formatDate(line.txnDate) || '—'}</td>
            <td className="mobile-wide w-full max-w-0 truncate phone:max-w-none" title={line.description}>
              {line.description || '—'}
            </td>
            <td className={line.crDr === 'DR' ? 'amount text-red-700' : 'amount'}>{formatMoney(line.amount)}</td>
            <td>
              <Badge tone={line.reconcileStatus === matchedStatus ? 'green' : 'grey'}>{line.reconcileStatus}</Badge>
            </td>
            <td className="mobile-wide text-right">
              <Button small className="phone:w-full" disabled={busy} onClick={() => onMatch(line)}>
                Match
              </Button>
            </td>
          </tr>
        ))}
      </tbody>
    </table>
  );
}
