/*
 * Draws the salaries as a list of cards for compact layouts, one for each employee and a last one
 * for the owner with his withdrawals. It takes the same props as the table and gets its buttons
 * ready-made from `actions`, so it keeps no state and knows nothing of tagging.
 */
import { formatMoney } from '#app/foundation/text/money.ts';
import type { SalaryListProps } from './salary-table.tsx';
import { employeeText, withdrawalText } from './salary-texts.ts';

/**
 * The owner's card stands outside the loop and is there even when `employees` is empty. An
 * employee without an `employeeId` is keyed by `userId`, so one of the two has to be filled and
 * unique for React to tell the cards apart.
 */
export function SalaryCards({ employees, owner, actions }: SalaryListProps) {
  return (
    <ul className="flex flex-col gap-2">
      {employees.map((employee) => (
        <li
          key={employee.employeeId || employee.userId}
          className="flex flex-col gap-2 rounded-xl border border-slate-200 bg-white p-3"
        >
          <p className="font-semibold">{employeeText(employee)}</p>
          <dl className="grid grid-cols-3 gap-2">
            <Amount label="Accrued" amount={employee.accrued} />
            <Amount label="Paid" amount={employee.paid} />
            <Amount label="Balance" amount={employee.balance} />
          </dl>
          {actions.ofEmployee(employee)}
        </li>
      ))}
      <li className="flex flex-col gap-2 rounded-xl border border-amber-200 bg-amber-50 p-3">
        <div className="flex justify-between gap-3">
          <div>
            <p className="font-semibold">Ivander (Owner)</p>
            <p className="text-slate-600 text-xs">no fixed salary, bank-tagged only</p>
          </div>
          <p className="font-semibold tabular-nums">{formatMoney(owner.amount)}</p>
        </div>
        {actions.ofOwner}
        {owner.transactions.map((withdrawal) => (
          <div key={withdrawal.id} className="flex items-center gap-3 border-amber-200 border-t pt-2">
            <span className="min-w-0 flex-1 break-words">{withdrawalText(withdrawal)}</span>
            <span className="tabular-nums">{formatMoney(withdrawal.amount)}</span>
            {actions.ofWithdrawal(withdrawal)}
          </div>
        ))}
      </li>
    </ul>
  );
}

/**
 * A `div` may group a `dt` with its `dd` inside a `dl`, which makes each pair one cell of the
 * three-column grid. `min-w-0` and `break-words` let a long amount wrap instead of widening its
 * cell.
 */
function Amount({ label, amount }: { label: string; amount: number }) {
  return (
    <div className="min-w-0">
      <dt className="text-slate-500 text-xs">{label}</dt>
      <dd className="break-words text-sm tabular-nums">{formatMoney(amount)}</dd>
    </div>
  );
}
