/*
 * Shows the bank lines that `search` finds and hands the chosen one to the caller as the debit
 * with which the payee was paid. A press on a row goes through `run` to `match`, which looks at
 * the line's latest state, asks the user if the line is taken, and only then calls `onMatch`.
 * Lines that are there go before an error, so the failure shows only when there is no line to
 * choose from.
 */
import type { BankLine, ReconcileStatus } from '#app/business/money/bank-transactions.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { BankLineTable } from './bank-line-table.tsx';
import { type BankLineSearch, useBankLines } from './use-bank-lines.ts';

type DebitDialogProps = {
  title: string;
  /** Who was paid, and for which month: "Ritu Sharma · 2027-01". */
  payee: string;
  /** Rupees; 0 where any amount will do. */
  amount: number;
  search: BankLineSearch;
  nothingFound: string;
  matchedStatus: ReconcileStatus;
  /** Rests every "Match" while one is on its way. */
  busy: boolean;
  onMatch: (line: BankLine) => Promise<unknown>;
  onClose: () => void;
};

/** Looks in the bank statements for the debit with which somebody was paid. */
export function DebitDialog(props: DebitDialogProps) {
  const { title, payee, amount, search, nothingFound, matchedStatus, busy, onMatch, onClose } = props;
  const lines = useBankLines(search);
  const { data, error, isLoading, reloadIfOld } = lines;
  const { run, isBusy } = useBusy();
  const match = async (chosen: BankLine) => {
    // The list may have been on screen for a while, so the status is looked up anew. The pressed
    // line stands in when there is no data or the line isn't among it any more.
    const latest = (await reloadIfOld()).data?.find(({ id }) => id === chosen.id) ?? chosen;
    const question = `This debit has been matched already (${latest.reconcileStatus}), which would be lost. Match it with ${payee} all the same?`;
    // Only the start of the status counts: "MATCHED" and longer forms of it are taken, while
    // "UNMATCHED" would not be.
    const isTaken = /^MATCHED/.test(latest.reconcileStatus);
    // A free line is matched without a question; a "no" ends here and sends nothing.
    if (!isTaken || (await askQuestion(question, { yes: 'Match', danger: true }))) await onMatch(latest);
  };
  return (
    <Dialog title={title} width="large" steady onClose={onClose} actions={<Button onClick={onClose}>Close</Button>}>
      <p className="text-slate-600">
        {payee}
        {amount > 0 && (
          <>
            {' · '}
            <strong className="text-slate-900">{formatMoney(amount)}</strong>
          </>
        )}
      </p>
      {isLoading ? (
        <p className="text-slate-500">Searching bank statement...</p>
      ) : data && data.length > 0 ? (
        <BankLineTable
          lines={data}
          matchedStatus={matchedStatus}
          busy={busy || isBusy()}
          onMatch={(line) => run('match', () => match(line))}
        />
      ) : error ? (
        <FailedLoad loads={{ 'the bank statement': lines }} />
      ) : (
        <p className="text-slate-600">{nothingFound}</p>
      )}
    </Dialog>
  );
}
