/*
 * Serves what each login earns: its base salary, to read and to set, and its monthly commission
 * sheets with the salary added. A salary lives in one of two places, the employee record when the
 * login has one and otherwise a map by login id, so reads and writes look for the employee first.
 * Every route passes through `findReadable` before it touches any pay. The sheets take their
 * salary from `fixedSalaries`, which goes by the month's attendance for employees, not by the bare
 * base salary.
 */
import type { SalesAgentSalary, VerifiedCommissionSheet } from '#app/people/salary/records.ts';
import { commissionBooks } from '#sandbox/business/commission-books.ts';
import { commissionSheet } from '#sandbox/business/commission-sheets.ts';
import { sampleEmployees } from '#sandbox/business/samples-of-employees.ts';
import { type Family, Refusal, type Store } from '#sandbox/service.ts';
import { type SampleUser, sampleUsers } from '#sandbox/users.ts';
import { monthPay } from './month-pay.ts';

/** The base salaries of logins without a record in the register, by their id. */
const sampleSalaries = () => new Map<string, number | null>();

/** Reads what a login is owed for a month beside its commission; an employee nothing before the attendance is known. */
export function fixedSalaries(store: Store): (id: string, month: string) => number {
  const employees = store.use(sampleEmployees);
  const own = store.use(sampleSalaries);
  const payOf = monthPay(store);
  return (id, month) => {
    const employee = employees.find(({ userId }) => userId === id);
    // The employee record decides which source counts: an employee whose month is still null comes
    // to 0 and doesn't fall back to the map. A login in neither place also gets 0, so callers can
    // add the result without a check.
    return (employee ? payOf(employee, month)?.salary : own.get(id)) ?? 0;
  };
}

/** What a login earns. */
export const salaries: Family = (on, store) => {
  const users = store.use(sampleUsers);
  const employees = store.use(sampleEmployees);
  const own = store.use(sampleSalaries);
  const books = commissionBooks(store);
  const { agents, commissions } = books;
  const fixedSalary = fixedSalaries(store);
  const employeeOf = (id: string | undefined) => employees.find(({ userId }) => userId === id);

  on('GET', '/cost-table/sales-agents/:id/salary', ({ params, user }): SalesAgentSalary => {
    const { id, fullName, role } = findReadable(user, params.id);
    const salesAgentCategory = agents.find((agent) => agent.id === id)?.salesAgentCategory ?? null;
    return { fullName, role, salesAgentCategory, baseSalary: employeeOf(id)?.baseSalary ?? own.get(id) ?? null };
  });

  on(
    'PUT',
    '/cost-table/sales-agents/:id/salary',
    ({ params, user, body }) => {
      const { id } = findReadable(user, params.id);
      const baseSalary = body?.baseSalary ?? null;
      // Written as a negated `>=` so that values which don't compare, such as the text "abc", are
      // refused along with negative ones. Null passes, as it means no salary.
      if (baseSalary !== null && !(baseSalary >= 0)) throw new Refusal(400, 'The salary must not be below 0.');
      const employee = employeeOf(id);
      // The map can hold null, but an employee's salary becomes 0 instead. Only a real change
      // withdraws the approval of the record; sending the same amount again leaves it approved.
      if (!employee) own.set(id, baseSalary);
      else if (employee.baseSalary !== (baseSalary ?? 0)) {
        Object.assign(employee, { baseSalary: baseSalary ?? 0, masterDataApproved: false, approvedAt: null });
      }
      return { baseSalary };
    },
    { roles: ['ADMIN'] },
  );

  on('GET', '/cost-table/sales-agents/:id/verified-sheets', ({ params, user }): VerifiedCommissionSheet[] => {
    const { id } = findReadable(user, params.id);
    const agent = agents.find((one) => one.id === id);
    if (!agent) return [];
    // The space after the id keeps "user-1" from matching the sheets of "user-10". Within one
    // login the keys differ only by month, so sorting and reversing puts the newest first.
    return Object.keys(commissions.sheets)
      .filter((key) => key.startsWith(`${id} `))
      .sort()
      .reverse()
      .map((key) => {
        // Skips the id and the space: "user-1 2024-05" gives "2024-05", which is then split into
        // 2024 and 5.
        const month = key.slice(id.length + 1);
        const sheet = commissionSheet(books, agent, month);
        const baseSalary = fixedSalary(id, month);
        return {
          year: Number(month.slice(0, 4)),
          month: Number(month.slice(5)),
          saleTotal: sheet.saleTotal,
          commissionTotal: sheet.commissionTotal,
          bonus: sheet.bonus,
          baseSalary,
          grandTotal: sheet.totalPayable + baseSalary,
          verification: sheet.verification,
          rows: sheet.rows,
        };
      });
  });

  /** Administrators read everybody's pay, and everybody else their own. */
  function findReadable(user: SampleUser, id: string | undefined): SampleUser {
    // Checked before the lookup, so that without the administrator's role a foreign id gives 403
    // whether or not it exists.
    if (user.role !== 'ADMIN' && user.id !== id) throw new Refusal(403, 'You do not have permission to do this.');
    const found = users.find((other) => other.id === id);
    if (!found) throw new Refusal(404, 'This login is gone.');
    return found;
  }
};
