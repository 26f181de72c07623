import type { SalesAgentSalary, VerifiedCommissionSheet } from '#app/people/salary/records.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { commissionSheet, sampleCommissions } from '#sandbox/business/commission-sheets.ts';
import { sampleEmployees } from '#sandbox/business/samples-of-employees.ts';
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { sampleSalesAgents } from '#sandbox/catalog/cost-table-samples.ts';
import { type Family, Refusal, type Store } from '#sandbox/service.ts';
import { type SampleUser, sampleUser, sampleUsers } from '#sandbox/users.ts';

/** The base salaries of logins without a record in the register, by their id. */
const sampleSalaries = (): Map<string, number | null> => new Map([[sampleUser('soreli').id, 18_000]]);

/** The monthly salary of a login; null where none is set. That of an employee is the one in the register. */
export function salaryOf(store: Store, id: string | undefined): number | null {
  const employee = store.use(sampleEmployees).find(({ userId }) => userId === id);
  return employee?.baseSalary ?? store.use(sampleSalaries).get(id ?? '') ?? null;
}

/** What a login earns. */
export const salaries: Family = (on, store) => {
  const users = store.use(sampleUsers);
  const employees = store.use(sampleEmployees);
  const agents = store.use(sampleSalesAgents);
  const own = store.use(sampleSalaries);
  const commissions = store.use(sampleCommissions);
  const books = { business: store.use(sampleBusiness), products: store.use(sampleProducts), commissions };
  const employeeOf = (id: string | undefined) => employees.find(({ userId }) => userId === id);

  on('GET', '/cost-table/sales-agents/:id/salary', ({ params, user }): SalesAgentSalary => {
    const { id, fullName, role } = findReadable(user, params.id);
    const salesAgentCategory = agents.find((agent) => agent.id === id)?.salesAgentCategory ?? null;
    return { fullName, role, salesAgentCategory, baseSalary: salaryOf(store, id) };
  });

  on(
    'PUT',
    '/cost-table/sales-agents/:id/salary',
    ({ params, user, body }) => {
      const { id } = findReadable(user, params.id);
      const baseSalary = body?.baseSalary ?? null;
      if (baseSalary !== null && !(baseSalary >= 0)) throw new Refusal(400, 'The salary must not be below 0.');
      const employee = employeeOf(id);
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
    return Object.keys(commissions.sheets)
      .filter((key) => key.startsWith(`${id} `))
      .sort()
      .reverse()
      .map((key) => {
        const month = key.slice(id.length + 1);
        const sheet = commissionSheet(books, agent, month);
        const baseSalary = salaryOf(store, id) ?? 0;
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
    if (user.role !== 'ADMIN' && user.id !== id) throw new Refusal(403, 'You do not have permission to do this.');
    const found = users.find((other) => other.id === id);
    if (!found) throw new Refusal(404, 'This login is gone.');
    return found;
  }
};
