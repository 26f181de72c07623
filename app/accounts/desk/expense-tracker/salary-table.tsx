/*
 * Draws the salaries as a table: a body of employees, then a second body with the owner's total
 * and a row for each of his withdrawals. Texts come from the same helpers as in the cards, and the
 * last column is filled by `actions`, so rows hold no logic of their own. From salaries.tsx, which
 * imports this component, only a type is taken; it is erased, so the two don't import each other
 * at run time.
 */
import { formatMoney } from '#app/foundation/text/money.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import type { EmployeeSalary, OwnerDrawings } from './records.ts';
import type { SalaryActions } from './salaries.tsx';
import { employeeText, withdrawalText } from './salary-texts.ts';

/**
 * The cards take these props as well, so `Salaries` can swap one component for the other.
 */
export type SalaryListProps = { employees: readonly EmployeeSalary[]; owner: OwnerDrawings; actions: SalaryActions };

/**
 * The owner has no accrued, paid or balance figures, so his one amount spans those three columns:
 * 1 + 3 + 1 makes the five of the head. A new column has to be added to that `colSpan` in both
 * kinds of amber row.
 */
export function SalaryTable({ employees, owner, actions }: SalaryListProps) {
  return (
    <TableBox label="Salaries">
      <table className="data-table mobile-stack">
        <thead>
          <tr>
            <th>Employee</th>
            <th className="amount">Accrued</th>
            <th className="amount">Paid</th>
            <th className="amount">Balance</th>
            <th aria-label="Action" />
          </tr>
        </thead>
        <tbody>
          {employees.map((employee) => (
            <tr key={employee.employeeId || employee.userId}>
              <td className="font-medium">{employeeText(employee)}</td>
              <td className="amount">{formatMoney(employee.accrued)}</td>
              <td className="amount">{formatMoney(employee.paid)}</td>
              <td className="amount">{formatMoney(employee.balance)}</td>
              <td className="text-right">{actions.ofEmployee(employee)}</td>
            </tr>
          ))}
        </tbody>
        <tbody className="desk:border-slate-300 desk:border-t-2">
          <tr className="bg-amber-50">
            <td className="font-medium">
              Ivander (Owner) <span className="font-normal text-slate-500">— no fixed salary, bank-tagged only</span>
            </td>
            <td colSpan={3} className="amount font-medium">
              {formatMoney(owner.amount)}
            </td>
            <td className="text-right">{actions.ofOwner}</td>
          </tr>
          {owner.transactions.map((withdrawal) => (
            <tr key={withdrawal.id} className="bg-amber-50">
              <td className="break-words pl-8! phone:pl-0!">{withdrawalText(withdrawal)}</td>
              <td colSpan={3} className="amount">
                {formatMoney(withdrawal.amount)}
              </td>
              <td className="text-right">{actions.ofWithdrawal(withdrawal)}</td>
            </tr>
          ))}
        </tbody>
      </table>
    </TableBox>
  );
}
