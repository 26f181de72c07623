/*
 * Checks which bank debits are searched for a subject, and to which path its payment is sent.
 */
import { expect, test } from 'vitest';
import { readSummary } from './records.ts';
import { debitSearch, markPaidPath, subjectOfEmployee, subjectOfOwner } from './salary-subject.ts';

// The last day is the first plus a month, less a day: 2024-02-01, 2024-03-01, 2024-02-29. December
// has to pass through the next year.
test.each([
  [2024, 2, '2024-02-01', '2024-02-29'],
  [2026, 12, '2026-12-01', '2026-12-31'],
])('withdrawals of %i-%i are looked for in the whole month', (year, month, fromDate, toDate) => {
  const search = debitSearch(subjectOfOwner('user-9', { year, month }));
  expect(search).toEqual({ crDr: 'DR', limit: '50', fromDate, toDate });
});

test('a salary is looked for by what is still owed, and paid to the employee also without a login account', () => {
  const { salary, ...month } = readSummary({
    year: 2027,
    month: 1,
    salary: { byEmployee: [{ employeeId: 'e/1', fullName: 'Lata', balance: '1500.5', taggable: true }] } as never,
  });
  const [employee] = salary.byEmployee;
  if (!employee) throw new Error('The employee was lost.');
  const subject = subjectOfEmployee(employee, month);
  expect(debitSearch(subject)).toEqual({ crDr: 'DR', limit: '50', amountMin: '1500.5', amountMax: '1500.5' });
  // The slash in "e/1" has to become %2F, or the id would split into two path segments.
  expect(markPaidPath(subject)).toBe('/accounts/expense-tracker/salary/employee/e%2F1/mark-paid');
});
