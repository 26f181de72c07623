/*
 * Fits employees into the shared `CreditorPanel`, giving it the headings, the id and two ways to
 * draw a row. The table has a column for the designation, while the phone entry joins it with the
 * code and the phone in one line.
 */
import { Users } from 'lucide-react';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { CreditorPanel } from './creditor-panel.tsx';
import { joinKnown } from './creditor-texts.ts';
import type { CreditorEmployee } from './records.ts';

/**
 * The cells below follow this order, so a column added here needs its cell at the same place.
 */
const COLUMNS = [{ label: 'Party' }, { label: 'Designation' }, { label: 'Salary Paid', isFigure: true }];

/**
 * The employees arrive already filtered. `search` is passed on for the panel's growing list and
 * hides nobody here.
 */
export function EmployeePanel({ employees, search }: { employees: readonly CreditorEmployee[]; search: string }) {
  return (
    <CreditorPanel
      title="Employees"
      Glyph={Users}
      caption="Salary paid from tagged bank transactions"
      rows={employees}
      search={search}
      idOf={({ employeeId }) => employeeId}
      empty="No employees found."
      columns={COLUMNS}
      cells={(employee) => (
        <>
          <td>
            <EmployeeName employee={employee} />
            <div className="text-slate-500 text-xs">{joinKnown(employee.employeeCode, employee.phone)}</div>
          </td>
          <td>{employee.designation || '—'}</td>
          <td className="amount font-medium">{formatMoney(employee.salaryPaid)}</td>
        </>
      )}
      entry={(employee) => (
        <div className="flex justify-between gap-3">
          <div className="min-w-0">
            <EmployeeName employee={employee} />
            <p className="break-words text-slate-500 text-xs">
              {joinKnown(employee.designation, employee.employeeCode, employee.phone) || '—'}
            </p>
          </div>
          <p className="shrink-0 text-right">
            <span className="font-medium">{formatMoney(employee.salaryPaid)}</span>
            <span className="block text-slate-500 text-xs">salary paid</span>
          </p>
        </div>
      )}
    />
  );
}

/**
 * A badge appears just for a status that is known and isn't "ACTIVE". Underscores become blanks,
 * so "ON_LEAVE" would read "ON LEAVE", and an empty status shows no badge.
 */
function EmployeeName({ employee: { name, status } }: { employee: CreditorEmployee }) {
  return (
    <p className="flex flex-wrap items-center gap-1.5 font-medium">
      <span className="min-w-0 break-words">{name}</span>
      {status && status !== 'ACTIVE' && <Badge tone="amber">{status.replaceAll('_', ' ')}</Badge>}
    </p>
  );
}
