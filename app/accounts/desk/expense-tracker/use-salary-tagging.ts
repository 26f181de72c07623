/*
 * Holds the subject of the open match dialog and carries out matching and untagging. Both go
 * through `run` under the id of their row, send one request and then reload the summary, which is
 * also read to find out whether a request took effect. For an employee, the balance is checked
 * before anything is sent.
 */
import type { BankLine } from '#app/business/money/bank-transactions.ts';
import { hasGone } from '#app/foundation/service/has-gone.ts';
import { request } from '#app/foundation/service/request.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { checkRows } from '#app/foundation/ui/forms/decide-row.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { watchPage } from '#app/foundation/ui/messages/show-failure.ts';
import { useOpenDialog } from '#app/foundation/ui/windows/use-open-dialog.ts';
import type { TaggedWithdrawal } from './records.ts';
import { markPaidPath, type SalarySubject, subjectOfEmployee } from './salary-subject.ts';
import type { ExpenseTracker } from './use-expense-tracker.ts';

export type SalaryTagging = ReturnType<typeof useSalaryTagging>;

/** Ties bank debits to salaries and to the owner's withdrawals. Each is busy until the figures know of it. */
export function useSalaryTagging({ reload, reloadIfOld }: ExpenseTracker) {
  const { run, isBusy } = useLongRuns('salaries');
  const { subject, open, close } = useOpenDialog<SalarySubject>();

  // `checkRows` gets subjects rather than employees, so that the fresh rows have the same shape as
  // the payee it compares them with.
  const readSalaries = async () => {
    const { data: summary, isSuccess } = await reloadIfOld();
    return { data: summary?.salary.byEmployee.map((employee) => subjectOfEmployee(employee, summary)), isSuccess };
  };

  return {
    isBusy,
    subject,
    open,
    close,

    match: (payee: SalarySubject, line: BankLine) =>
      run(idOf(payee), async () => {
        const title = `Salary of ${payee.name}`;
        const tellIfGone = watchPage(title);
        // The owner takes what he takes; an employee's salary is paid once.
        const isSalary = payee.employeeId !== '';
        if (isSalary) {
          const { stand, isRead } = await checkRows([payee], { reloadIfOld: readSalaries }, restsOn, nameOf, idOf);
          // Nothing is sent for a row that no longer stands. The dialog closes if the figures
          // could be read, and stays open if they couldn't.
          if (!stand) return isRead ? close() : undefined;
        }
        const { year, month } = payee;
        const answer = await sendChoice(markPaidPath(payee), {
          json: { year, month, transactionId: line.id },
          on401: 'refuse',
          wasDone: async () => {
            const { data: summary } = await reload();
            // The owner has no balance that could fall, so his withdrawal is recognised by the id
            // of the bank line.
            if (!isSalary) return summary?.salary.ivander.transactions.some(({ id }) => id === line.id);
            const salary = summary?.salary.byEmployee.find(({ employeeId }) => employeeId === payee.employeeId);
            // A lower balance is the proof: 1500.5 owed before and 0 now gives true, an unchanged
            // 1500.5 gives false.
            return salary && salary.balance < payee.amount;
          },
        });
        if (answer.ok) close();
        else if (answer.status === null) tellIfGone(answer);
        else showMessage(`Could not mark as paid: ${answer.message || answer.statusText}`, { title });
        // Reached after a refusal too, but not when the check above has ended the run.
        await reload();
      }),

    /** The figures, read anew, tell what became of the withdrawal, and a refusal only whoever has gone on. */
    untag: ({ id, description }: TaggedWithdrawal) =>
      run(id, async () => {
        // Asked inside the run, so the row is already busy while the question is open. A no sends
        // nothing and reloads nothing.
        if (!(await askQuestion('Untag this bank transaction as a salary payment?'))) return;
        const path = `/accounts/expense-tracker/salary/unmark-paid/${encodeURIComponent(id)}`;
        const tellIfGone = watchPage(`Untag ${description}`);
        const answer = await request(path, {
          method: 'DELETE',
          on401: 'refuse',
          wasDone: async () => {
            const { data: summary, isSuccess } = await reload();
            return hasGone({ data: summary?.salary.ivander.transactions, isSuccess }, id);
          },
        });
        tellIfGone(answer);
        await reload();
      }),
  };
}

/**
 * The owner's empty `employeeId` falls through to his `userId`.
 */
const idOf = ({ employeeId, userId }: SalarySubject) => employeeId || userId;
const nameOf = ({ name }: SalarySubject) => name;
/**
 * The check rests on the balance as it is displayed, so name or month play no part in it.
 */
const restsOn = ({ amount }: SalarySubject) => ({ Balance: formatMoney(amount) });
