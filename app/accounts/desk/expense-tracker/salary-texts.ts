/*
 * Words the employee and withdrawal lines for table and cards alike, without empty brackets where
 * no designation is known.
 */
import { formatDate } from '#app/foundation/text/dates.ts';
import type { EmployeeSalary, TaggedWithdrawal } from './records.ts';

export function withdrawalText({ txnDate, description }: TaggedWithdrawal): string {
  return `${formatDate(txnDate) || '—'} — ${description}`;
}

export function employeeText({ fullName, designation }: EmployeeSalary): string {
  return designation ? `${fullName} (${designation})` : fullName;
}
