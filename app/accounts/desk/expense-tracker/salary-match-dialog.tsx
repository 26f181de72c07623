/*
 * Fits the general debit dialog to one salary subject: it supplies the search and the words, and
 * passes the chosen line with the subject to `tagging.match`.
 */
import { DebitDialog } from '#app/accounts/bank-lines/debit-dialog.tsx';
import { formatMoney } from '#app/foundation/text/money.ts';
import { debitSearch, monthText, type SalarySubject } from './salary-subject.ts';
import type { SalaryTagging } from './use-salary-tagging.ts';

/** Looks for the bank debit that paid a salary, or with which the owner took money out. */
export function SalaryMatchDialog({ subject, tagging }: { subject: SalarySubject; tagging: SalaryTagging }) {
  const { name, amount } = subject;
  // The text for an empty result splits at the same `amount > 0` as `debitSearch`: 1500.5 is
  // searched as exactly that amount, 0 as any debit of the month.
  return (
    <DebitDialog
      title="Match Salary Payment with Bank Statement"
      payee={`${name} · ${monthText(subject)}`}
      amount={amount}
      search={debitSearch(subject)}
      nothingFound={
        amount > 0
          ? `No debit transactions found for exactly ${formatMoney(amount)}. Import/refresh the bank statement first, or check the exact amount.`
          : 'No debit transactions found for this month. Import/refresh the bank statement first.'
      }
      matchedStatus="MATCHED_SALARY"
      busy={tagging.isBusy()}
      onMatch={(line) => tagging.match(subject, line)}
      onClose={tagging.close}
    />
  );
}
