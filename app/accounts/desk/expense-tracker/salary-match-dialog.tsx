import { BankLineTable } from '#app/accounts/bank-lines/bank-line-table.tsx';
import { useBankLines } from '#app/accounts/bank-lines/use-bank-lines.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Dialog } from '#app/foundation/ui/dialog.tsx';
import { debitSearch, monthText, type SalarySubject } from './salary-subject.ts';
import type { SalaryTagging } from './use-salary-tagging.ts';

/** Looks for the bank debit that paid a salary, or with which the owner took money out. */
export function SalaryMatchDialog({ subject, tagging }: { subject: SalarySubject; tagging: SalaryTagging }) {
  const { data, error, isLoading } = useBankLines(debitSearch(subject));
  const amount = subject.amount > 0 && formatMoney(subject.amount);
  return (
    <Dialog
      title="Match Salary Payment with Bank Statement"
      width="large"
      onClose={tagging.close}
      actions={<Button onClick={tagging.close}>Close</Button>}
    >
      <p className="text-slate-600">
        {`${subject.name} · ${monthText(subject)}`}
        {amount && (
          <>
            {' · '}
            <strong className="text-slate-900">{amount}</strong>
          </>
        )}
      </p>
      {isLoading ? (
        <p className="text-slate-500">Searching bank statement...</p>
      ) : data && data.length > 0 ? (
        <BankLineTable
          lines={data}
          matchedStatus="MATCHED_SALARY"
          busy={tagging.isBusy()}
          onMatch={(line) => tagging.match(subject, line)}
        />
      ) : (
        <p className="text-slate-600">
          {error
            ? `Could not search the bank statement. ${error.message}`
            : amount
              ? `No debit transactions found for exactly ${amount}. Import/refresh the bank statement first, or check the exact amount.`
              : 'No debit transactions found for this month. Import/refresh the bank statement first.'}
        </p>
      )}
    </Dialog>
  );
}
