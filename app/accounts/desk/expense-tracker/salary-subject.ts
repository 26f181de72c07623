import { type BankLineSearch, debitsOf } from '#app/accounts/bank-lines/use-bank-lines.ts';
import { addDays, addMonths } from '#app/foundation/text/dates.ts';
import type { EmployeeSalary, ExpenseTrackerSummary } from './records.ts';

/** Whose money a bank debit is looked for, and for which month. */
export type SalarySubject = {
  name: string;
  userId: string;
  /** Empty for the owner. */
  employeeId: string;
  year: number;
  month: number;
  /** What is still owed; 0 for the owner, who takes what he takes. */
  amount: number;
};

type Month = Pick<ExpenseTrackerSummary, 'year' | 'month'>;

export function subjectOfEmployee(employee: EmployeeSalary, { year, month }: Month): SalarySubject {
  const { fullName, userId, employeeId, balance } = employee;
  return { name: fullName, userId, employeeId, year, month, amount: balance };
}

export function subjectOfOwner(userId: string, { year, month }: Month): SalarySubject {
  return { name: 'Ivander', userId, employeeId: '', year, month, amount: 0 };
}

/** "2027-01" */
export function monthText({ year, month }: Month): string {
  return `${year}-${String(month).padStart(2, '0')}`;
}

/** A salary is found by its amount, whenever it was paid. Withdrawals have none, and are found by their month. */
export function debitSearch(subject: SalarySubject): BankLineSearch {
  if (subject.amount > 0) return debitsOf(subject.amount);
  const fromDate = `${monthText(subject)}-01`;
  return { crDr: 'DR', fromDate, toDate: addDays(addMonths(fromDate, 1), -1), limit: '50' };
}

export function markPaidPath({ employeeId, userId }: SalarySubject): string {
  const payee = employeeId ? `employee/${encodeURIComponent(employeeId)}` : encodeURIComponent(userId);
  return `/accounts/expense-tracker/salary/${payee}/mark-paid`;
}
