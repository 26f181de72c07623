/*
 * Adds up a month's cost from three sources: bank debits for vendors and expenses, salaries, and
 * sales commissions. Each part is a triple of accrued, paid and balance, which owed builds and
 * addUp combines. The bank lines are the shared state: marking a salary paid writes salaryOf on a
 * debit, and the summary finds paid salaries by that mark alone. No sum is stored, so each request
 * counts afresh.
 */
import type { ExpenseTotals, ExpenseTrackerSummary } from '#app/accounts/desk/expense-tracker/records.ts';
import { indiaDay } from '#app/foundation/text/dates.ts';
import { round, sum } from '#sandbox/business/amounts.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { commissionBooks } from '#sandbox/business/commission-books.ts';
import { commissionSheet } from '#sandbox/business/commission-sheets.ts';
import type { StoredBankLine } from '#sandbox/business/records.ts';
import { sampleEmployees } from '#sandbox/business/samples-of-employees.ts';
import { monthPay } from '#sandbox/people/month-pay.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { OWNER_EMAIL, sampleUsers } from '#sandbox/users.ts';
import { ACCOUNTS_STAFF } from './order-approvals.ts';

/** What each month has cost, by the month that it was for. */
export const expenseTracker: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const employees = store.use(sampleEmployees);
  const payOf = monthPay(store);
  const books = commissionBooks(store);
  const ownerId = store.use(sampleUsers).find(({ email }) => email === OWNER_EMAIL)?.id ?? '';

  on(
    'GET',
    '/accounts/expense-tracker',
    ({ query }): ExpenseTrackerSummary => {
      // A parameter that is left out becomes 0 and one that isn't a number becomes NaN; readMonth
      // refuses both.
      const [year, monthNumber] = [Number(query.get('year')), Number(query.get('month'))];
      const month = readMonth(year, monthNumber);
      const vendorExpense = vendorsIn(month);
      const salary = salariesOf(month);
      const commission = commissionsOf(month);
      const total = addUp([vendorExpense, salary, commission]);
      return { year, month: monthNumber, total, vendorExpense, salary, commission };
    },
    ACCOUNTS_STAFF,
  );

  on(
    'PATCH',
    '/accounts/expense-tracker/salary/employee/:id/mark-paid',
    ({ params, body, user }) => {
      const employee = employees.find(({ id }) => id === params.id);
      // The same refusal serves an unknown id and an employee without a login. The tag then holds
      // the employee's id, not the userId, because salariesOf looks payments up by employee id.
      if (!employee?.userId) throw new Refusal(409, 'This employee has no login account.');
      tag(body, employee.id, user.fullName);
    },
    ACCOUNTS_STAFF,
  );

  on(
    'PATCH',
    '/accounts/expense-tracker/salary/:userId/mark-paid',
    ({ params, body, user }) => {
      // The owner has no employee record to look up here, so the user id itself serves as the
      // payee.
      if (params.userId !== ownerId) throw new Refusal(404, 'Only the owner takes money without a salary.');
      tag(body, ownerId, user.fullName);
    },
    ACCOUNTS_STAFF,
  );

  on(
    'DELETE',
    '/accounts/expense-tracker/salary/unmark-paid/:id',
    ({ params }) => {
      const line = findDebit(params.id);
      // Without this test the reset below would also wipe the match of a debit that belongs to a
      // vendor or an expense.
      if (!line.salaryOf) throw new Refusal(409, 'This bank line is no salary.');
      Object.assign(line, { salaryOf: undefined, reconcileStatus: 'UNMATCHED', reconciledBy: null });
    },
    ACCOUNTS_STAFF,
  );

  function tag(body: Record<string, unknown> | null, payeeId: string, reconciledBy: string): void {
    // The month and the line are both checked before the line is written, so a refused request
    // leaves no half-made tag.
    const month = readMonth(Number(body?.year), Number(body?.month));
    const line = findDebit(body?.transactionId);
    // A line that is already tagged as a salary passes, and is then moved to the new payee and
    // month. Lines matched to anything else are refused.
    const isExplained = line.reconcileStatus.startsWith('MATCHED') && !line.salaryOf;
    if (isExplained) throw new Refusal(409, 'This bank line already belongs to something else.');
    Object.assign(line, { salaryOf: { payeeId, month }, reconcileStatus: 'MATCHED_SALARY', reconciledBy });
  }

  function findDebit(id: unknown): StoredBankLine {
    // Money that came in has another crDr and is reported as not found, even when its id exists.
    const line = business.bankLines.find((candidate) => candidate.id === id && candidate.crDr === 'DR');
    if (!line) throw new Refusal(404, 'This bank line no longer exists.');
    return line;
  }

  /** What the bank paid to vendors and for expenses is known only once it is paid. */
  function vendorsIn(month: string): ExpenseTrackerSummary['vendorExpense'] {
    // A month given in the explanation goes before the day of payment: a bill paid on 3 May and
    // explained as 2024-04 counts for April. Without one, the first seven characters of the day
    // decide, as in 2024-05.
    const entries = business.bankLines.filter(
      ({ crDr, matchedVendorId, expenseCategoryId, txnDate, explanation }) =>
        crDr === 'DR' &&
        (matchedVendorId || expenseCategoryId) &&
        (explanation?.month ?? indiaDay(txnDate).slice(0, 7)) === month,
    );
    const paid = total(entries);
    // Accrued and paid are the same figure, so this part never adds to the balance.
    return { accrued: paid, paid, balance: 0, entries };
  }

  function salariesOf(month: string): ExpenseTrackerSummary['salary'] {
    // The payee is an employee's id or the owner's user id, as tag wrote it. The month is the one
    // named when tagging, which may differ from the month of the transfer.
    const paidTo = (payeeId: string) =>
      business.bankLines.filter(({ salaryOf }) => salaryOf?.payeeId === payeeId && salaryOf.month === month);
    const byEmployee = employees.flatMap((employee) => {
      const { id, userId, fullName, designation } = employee;
      // An employee may have no pay for the month and still have been paid: 5,000 paid with
      // nothing accrued shows a balance of -5,000.
      const pay = payOf(employee, month);
      const paid = total(paidTo(id));
      // Nothing is owed for a month before its attendance is known.
      if (!pay && paid === 0) return [];
      return {
        employeeId: id,
        userId: userId ?? '',
        fullName,
        designation,
        taggable: userId !== null,
        ...owed(pay?.salary ?? 0, paid),
      };
    });
    const transactions = paidTo(ownerId);
    const drawn = total(transactions);
    // What the owner drew counts as accrued and paid alike, so it raises the totals but not the
    // balance. Employees at 50,000 accrued and 30,000 paid, with 10,000 drawn, give 60,000, 40,000
    // and a balance of 20,000.
    return {
      ...addUp([...byEmployee, owed(drawn, drawn)]),
      byEmployee,
      ivander: {
        amount: drawn,
        userId: ownerId,
        transactions: transactions.map(({ id, txnDate, description, amount }) => ({
          id,
          txnDate,
          description,
          amount,
        })),
      },
    };
  }

  function commissionsOf(month: string): ExpenseTrackerSummary['commission'] {
    const byAgent = books.agents.map((agent) => {
      // A sheet without a verification has no paid transactions, so its whole payable amount stays
      // in the balance.
      const { totalPayable, verification } = commissionSheet(books, agent, month);
      return {
        id: agent.id,
        name: agent.fullName,
        ...owed(totalPayable, total(verification?.paidTransactions ?? [])),
      };
    });
    return { ...addUp(byAgent), byAgent };
  }
};

function readMonth(year: number, month: number): string {
  // The range is tested and then negated, because NaN fails each comparison and is refused this
  // way too.
  if (!(year >= 2000 && month >= 1 && month <= 12)) throw new Refusal(400, 'Name a year and a month.');
  // The padding matters, since months are compared as text: 2024 and 3 give 2024-03.
  return `${year}-${String(month).padStart(2, '0')}`;
}

function total(lines: readonly { amount: number }[]): number {
  return round(sum(lines.map(({ amount }) => amount)));
}

function owed(accrued: number, paid: number): ExpenseTotals {
  // More paid than accrued gives a negative balance, which is kept.
  return { accrued, paid, balance: round(accrued - paid) };
}

function addUp(parts: readonly ExpenseTotals[]): ExpenseTotals {
  // The balance is worked out from the two sums, not added up from the parts, so it always agrees
  // with the totals beside it.
  return owed(round(sum(parts.map(({ accrued }) => accrued))), round(sum(parts.map(({ paid }) => paid))));
}
