/*
 * Decides what can be done about each salary and withdrawal, and leaves the drawing to a table or
 * to cards. The buttons are made here once and handed down as `actions`, so both looks offer the
 * same. A click either opens a subject in the match dialog through `tagging` or untags a
 * withdrawal at once.
 */
import type { ReactNode } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import type { EmployeeSalary, ExpenseTrackerSummary, TaggedWithdrawal } from './records.ts';
import { SalaryCards } from './salary-cards.tsx';
import { subjectOfEmployee, subjectOfOwner } from './salary-subject.ts';
import { SalaryTable } from './salary-table.tsx';
import type { SalaryTagging } from './use-salary-tagging.ts';

type SalariesProps = { summary: ExpenseTrackerSummary; isCompact: boolean; tagging: SalaryTagging };

/** What can be done with a row, for the table and the cards alike. */
export type SalaryActions = {
  ofEmployee: (employee: EmployeeSalary) => ReactNode;
  ofOwner: ReactNode;
  ofWithdrawal: (withdrawal: TaggedWithdrawal) => ReactNode;
};

/** The employees, and the owner, whose withdrawals stand in place of a salary. */
export function Salaries({ summary, isCompact, tagging }: SalariesProps) {
  const { byEmployee, ivander } = summary.salary;
  // With an empty `userId`, `ofOwner` is that empty string, for which React draws nothing.
  const actions: SalaryActions = {
    ofEmployee: (employee) => {
      // The id for `isBusy` has to be chosen as `idOf` in use-salary-tagging.ts does, or the
      // button wouldn't show its own run.
      const { taggable, balance, employeeId, userId } = employee;
      if (!taggable) return <span className="text-slate-500">No login account — can't be tagged</span>;
      // An overpaid salary, say -200, counts as paid too. So a subject opened below has an amount
      // above 0, by which `debitSearch` looks for it.
      if (balance <= 0) return <span className="text-green-700">Fully paid</span>;
      return (
        <Button
          small
          busy={tagging.isBusy(employeeId || userId)}
          onClick={() => tagging.open(subjectOfEmployee(employee, summary))}
        >
          Mark Paid
        </Button>
      );
    },
    ofOwner: ivander.userId && (
      <Button
        small
        busy={tagging.isBusy(ivander.userId)}
        onClick={() => tagging.open(subjectOfOwner(ivander.userId, summary))}
      >
        + Tag Withdrawal
      </Button>
    ),
    ofWithdrawal: (withdrawal) => (
      <Button small busy={tagging.isBusy(withdrawal.id)} onClick={() => tagging.untag(withdrawal)}>
        Untag
      </Button>
    ),
  };
  const Look = isCompact ? SalaryCards : SalaryTable;
  return <Look employees={byEmployee} owner={ivander} actions={actions} />;
}
