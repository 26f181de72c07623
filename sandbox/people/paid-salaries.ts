import { type PaidOut, payFor } from '#sandbox/business/samples-of-bank-lines.ts';
import { sampleEmployees } from '#sandbox/business/samples-of-employees.ts';
import { lastMonth } from '#sandbox/sample-times.ts';
import { salaryOf, sampleAttendance } from './attendance-book.ts';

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
