import type { SalaryBreakdown } from '#app/people/employees/records.ts';
import type { StoredEmployee } from '#sandbox/business/samples-of-employees.ts';
import type { Store } from '#sandbox/service.ts';
import { salaryOf, sampleAttendance } from './attendance-book.ts';
import { incentivesOf } from './incentives.ts';

/** Reads what an employee's month comes to, for every desk: by the attendance, and null while nothing of it is known. */
export function monthPay(store: Store): (employee: StoredEmployee, month: string) => SalaryBreakdown | null {
  const book = store.use(sampleAttendance);
  const incentiveOf = incentivesOf(store);
  return (employee, month) => salaryOf(book, employee, month, incentiveOf(employee, month));
}
