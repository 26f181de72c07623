import type { SalaryBreakdown } from '#app/people/employees/records.ts';
import { type PaidOut, payFor } from '#sandbox/business/samples-of-bank-lines.ts';
import { type StoredEmployee, sampleEmployees } from '#sandbox/business/samples-of-employees.ts';
import { lastMonth } from '#sandbox/sample-times.ts';
import type { Store } from '#sandbox/service.ts';
import { salaryOf, sampleAttendance } from './attendance-book.ts';
import { incentivesOf } from './incentives.ts';

/** Reads what an employee's month comes to, for every desk: by the attendance, and null while nothing of it is known. */
export function monthPay(store: Store): (employee: StoredEmployee, month: string) => SalaryBreakdown | null {
  const book = store.use(sampleAttendance);
  const incentiveOf = incentivesOf(store);
  return (employee, month) => salaryOf(book, employee, month, incentiveOf(employee, month));
}

/** Last month's salaries, as the bank paid them. So far the accountant has only explained his own. */
export function paidSalaries(): PaidOut[] {
  const book = sampleAttendance();
  return sampleEmployees().flatMap((employee): PaidOut[] => {
    const { id, fullName, userId } = employee;
    const pay = userId && salaryOf(book, employee, lastMonth(), {});
    if (!pay) return [];
    const details = id === 'employee-3' ? payFor(id, lastMonth()) : {};
    return [[4, `NEFT DR-${fullName.toUpperCase()}-SALARY`, pay.salary, details]];
  });
}
