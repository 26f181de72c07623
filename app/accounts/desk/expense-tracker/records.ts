import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';

/** Rupees: what belongs to the month, and how much of it is paid. */
export type ExpenseTotals = { accrued: number; paid: number; balance: number };

/** The expense that belongs to one month, whenever it was paid. */
export type ExpenseTrackerSummary = {
  year: number;
  /** From 1 on. */
  month: number;
  total: ExpenseTotals;
  /** What payment verification has given to the month. */
  vendorExpense: ExpenseTotals & { entries: unknown[] };
  salary: ExpenseTotals & { byEmployee: EmployeeSalary[]; ivander: OwnerDrawings };
  commission: ExpenseTotals & { byAgent: AgentCommission[] };
};

export type EmployeeSalary = ExpenseTotals & {
  employeeId: string;
  /** Empty without a login account. */
  userId: string;
  fullName: string;
  designation: string;
  /** Whether a bank debit can be tagged as this salary. */
  taggable: boolean;
};

/** What the owner took out of the business, who has no salary. */
export type OwnerDrawings = { amount: number; userId: string; transactions: TaggedWithdrawal[] };

export type TaggedWithdrawal = { id: string; txnDate: string; description: string; amount: number };

export type AgentCommission = { id: string; name: string; accrued: number; paid: number };

/** A summary as its type says, whatever the service left out but the month. */
export function readSummary({ year, month, ...sent }: Partial<ExpenseTrackerSummary>): ExpenseTrackerSummary {
  if (!isCount(year) || !isCount(month) || month > 12) throw new TypeError('The figures are of no month.');
  const { vendorExpense, salary, commission } = sent;
  return {
    year,
    month,
    total: readTotals(sent.total),
    vendorExpense: {
      ...readTotals(vendorExpense),
      entries: Array.isArray(vendorExpense?.entries) ? vendorExpense.entries : [],
    },
    salary: {
      ...readTotals(salary),
      byEmployee: readRecords(salary?.byEmployee).map((employee) => ({
        ...readTotals(employee),
        employeeId: readText(employee.employeeId),
        userId: readText(employee.userId),
        fullName: readText(employee.fullName),
        designation: readText(employee.designation),
        taggable: employee.taggable === true,
      })),
      ivander: {
        amount: readAmount(salary?.ivander?.amount) ?? 0,
        userId: readText(salary?.ivander?.userId),
        transactions: readRecords(salary?.ivander?.transactions).map((withdrawal) => ({
          id: readText(withdrawal.id),
          txnDate: readText(withdrawal.txnDate),
          description: readText(withdrawal.description),
          amount: readAmount(withdrawal.amount) ?? 0,
        })),
      },
    },
    commission: {
      ...readTotals(commission),
      byAgent: readRecords(commission?.byAgent).map((agent) => ({
        id: readText(agent.id),
        name: readText(agent.name),
        accrued: readAmount(agent.accrued) ?? 0,
        paid: readAmount(agent.paid) ?? 0,
      })),
    },
  };
}

function readTotals(sent: Partial<ExpenseTotals> | null | undefined): ExpenseTotals {
  return {
    accrued: readAmount(sent?.accrued) ?? 0,
    paid: readAmount(sent?.paid) ?? 0,
    balance: readAmount(sent?.balance) ?? 0,
  };
}

function isCount(value: unknown): value is number {
  return typeof value === 'number' && Number.isInteger(value) && value > 0;
}
