import type { BankLine } from '#app/business/money/bank-transactions.ts';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/message-box.ts';
import { useOpenDialog } from '#app/foundation/ui/use-open-dialog.ts';
import type { TaggedWithdrawal } from './records.ts';
import { markPaidPath, type SalarySubject } from './salary-subject.ts';

export type SalaryTagging = ReturnType<typeof useSalaryTagging>;

/** Ties bank debits to salaries and to the owner's withdrawals. Each is busy until the figures know of it. */
export function useSalaryTagging(reload: () => Promise<unknown>) {
  const { run, isBusy } = useBusy();
  const { subject, open, close } = useOpenDialog<SalarySubject>();

  return {
    isBusy,
    subject,
    open,
    close,

    match: (payee: SalarySubject, line: BankLine) =>
      run(payee.employeeId || payee.userId, async () => {
        const { year, month } = payee;
        const json = { year, month, transactionId: line.id };
        const answer = await request(markPaidPath(payee), { method: 'PATCH', json, on401: 'refuse' });
        if (answer.ok) close();
        else if (answer.status !== null) showMessage(`Could not mark as paid: ${answer.message || answer.statusText}`);
        await reload();
      }),

    /** Says nothing of a refusal: the figures, read anew, tell what became of the withdrawal. */
    untag: ({ id }: TaggedWithdrawal) =>
      run(id, async () => {
        if (!(await askQuestion('Untag this bank transaction as a salary payment?'))) return;
        const path = `/accounts/expense-tracker/salary/unmark-paid/${encodeURIComponent(id)}`;
        await request(path, { method: 'DELETE', on401: 'refuse' });
        await reload();
      }),
  };
}
