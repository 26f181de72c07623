/*
 * Draws the list of employees and the two filters above it, holding no filter state of its own.
 * The parent keeps the status and approval choices, hands them to the filters and takes changes
 * back through callbacks. The list applies only the approval choice; the employees it gets are
 * otherwise shown as they come, in the same order. One set of filtered employees feeds either a
 * stack of cards on phones or a table elsewhere, and both share the delete button, the empty text
 * and the two pills. Opening and deleting are passed up to the parent.
 */
import { CircleCheck, TriangleAlert } from 'lucide-react';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { usePhoneLayout } from '#app/foundation/ui/page/use-phone-layout.ts';
import { openOnPress } from '#app/foundation/ui/presses/open-on-press.ts';
import { BinButton } from '#app/people/employees/bin-button.tsx';
import { EMPLOYEE_STATUSES, type Employee, STATUS_TONES } from '#app/people/employees/records.ts';

/**
 * The empty string means no filter. It has to stay falsy, because the list tests it by truthiness
 * both when filtering and when choosing its empty text.
 */
export type ApprovalFilter = '' | 'approved' | 'pending';

type FiltersProps = {
  /**
   * One of the employee statuses, or the empty string for "All".
   */
  status: string;
  onStatus: (status: string) => void;
  approval: ApprovalFilter;
  onApproval: (approval: ApprovalFilter) => void;
};

/**
 * Both boxes are controlled: they show the value handed in and change only once the parent has
 * stored what the callback reports. The cast on the approval value holds because the option values
 * listed there are exactly those of ApprovalFilter, so a new option needs a new member in that
 * type too.
 */
export function RegisterFilters({ status, onStatus, approval, onApproval }: FiltersProps) {
  return (
    <div className="flex flex-wrap gap-3">
      <Field label="Status" className="w-44 phone:w-auto phone:flex-1">
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            value={status}
            options={[...EMPLOYEE_STATUSES.map((value) => ({ value, label: value })), { value: '', label: 'All' }]}
            onChange={onStatus}
          />
        )}
      </Field>
      <Field label="Payroll approval" className="w-44 phone:w-auto phone:flex-1">
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            value={approval}
            options={[
              { value: '', label: 'All' },
              { value: 'approved', label: 'Approved' },
              { value: 'pending', label: 'Not approved' },
            ]}
            onChange={(value) => onApproval(value as ApprovalFilter)}
          />
        )}
      </Field>
    </div>
  );
}

type RegisterProps = {
  employees: readonly Employee[];
  approval: ApprovalFilter;
  /**
   * Asked for each employee by id, so only the button of the one being deleted turns busy.
   */
  isDeleting: (id: string) => boolean;
  onOpen: (id: string) => void;
  onDelete: (employee: Employee) => void;
};

/**
 * The layout hook runs before the early return for phones, so that the hooks keep their order when
 * the layout switches.
 */
export function Register({ employees, approval, isDeleting, onOpen, onDelete }: RegisterProps) {
  const isPhone = usePhoneLayout();
  // An approval that is false, null or missing counts as pending, since only a strict true is
  // approved. With 'pending', an employee whose flag is undefined gives false === false and stays,
  // while one with true gives true === false and drops out. With the empty string everybody stays.
  const shown = employees.filter(
    ({ masterDataApproved }) => !approval || (masterDataApproved === true) === (approval === 'approved'),
  );
  // Shown whenever the filtered list is empty, so also when there are employees but none of them
  // passes the approval filter.
  const emptyText = `No employees ${approval ? 'match this filter' : 'yet'}.`;
  // Builds the delete button for both layouts. The visible label differs between them, but the
  // accessible name carries the employee's name in both, so that the buttons of different rows can
  // be told apart.
  const bin = (employee: Employee, label: string) => (
    <BinButton
      label={label}
      aria-label={`Delete ${employee.fullName}`}
      busy={isDeleting(employee.id)}
      onClick={(event) => {
        // In the table the button sits inside a row that opens the employee when pressed. Without
        // this the press would bubble up, and deleting would open the employee as well.
        event.stopPropagation();
        onDelete(employee);
      }}
    />
  );

  if (isPhone) {
    // The delete button stands beside the opening button and not within it, because HTML doesn't
    // allow a button inside another.
    return (
      <ul className="flex flex-col gap-2">
        {shown.length === 0 && <li className="py-8 text-center text-slate-600">{emptyText}</li>}
        {shown.map((employee) => (
          <li key={employee.id} className="flex items-start rounded-xl border border-slate-200 bg-white">
            <button type="button" onClick={() => onOpen(employee.id)} className="min-w-0 flex-1 py-2.5 pl-3 text-left">
              <CardText employee={employee} />
            </button>
            {bin(employee, `Delete ${employee.fullName}`)}
          </li>
        ))}
      </ul>
    );
  }
  // Pressing a row opens its employee. The button around the name has no handler of its own: it
  // gives the keyboard something to focus, and its click bubbles up to the row. The empty row
  // spans 10 columns, one for each header cell, so the number has to change along with the
  // columns.
  return (
    <TableBox label="Employees">
      <table className="data-table mobile-stack desk:max-xl:text-[13px]">
        <thead>
          <tr>
            <th>Code</th>
            <th>Name</th>
            <th>Designation</th>
            <th>Department</th>
            <th className="amount">Salary</th>
            <th>Mobile</th>
            <th>Joined</th>
            <th>Status</th>
            <th>Approved</th>
            <th aria-label="Delete" />
          </tr>
        </thead>
        <tbody>
          {shown.length === 0 && (
            <tr>
              <td colSpan={10} className="py-8 text-center text-slate-600">
                {emptyText}
              </td>
            </tr>
          )}
          {shown.map((employee) => (
            <tr
              key={employee.id}
              {...openOnPress(() => onOpen(employee.id))}
              className="cursor-pointer hover:bg-slate-50"
            >
              <td>{employee.employeeCode}</td>
              <td>
                <button type="button" className="text-left font-medium">
                  {employee.fullName}
                </button>
              </td>
              <td>{employee.designation}</td>
              <td>{employee.department || '—'}</td>
              <td className="amount">{formatMoney(employee.baseSalary, 'none')}</td>
              <td>{employee.mobileNumber || '—'}</td>
              <td className="whitespace-nowrap">{formatDate(employee.dateOfJoining, 'day month year') || '—'}</td>
              <td>
                <StatusPill employee={employee} />
              </td>
              <td>
                <ApprovalPill employee={employee} />
              </td>
              <td>{bin(employee, 'Delete employee')}</td>
            </tr>
          ))}
        </tbody>
      </table>
    </TableBox>
  );
}

/**
 * The content of a phone card. It lays itself out with spans because it is drawn inside a button,
 * where HTML allows no block elements such as div or p. A missing department, mobile number or
 * joining date is left out, where the table would show a dash.
 */
function CardText({ employee }: { employee: Employee }) {
  const { fullName, employeeCode, baseSalary, designation, department, mobileNumber, dateOfJoining } = employee;
  return (
    <>
      <span className="flex justify-between gap-2">
        <span className="min-w-0 break-words">
          <b>{fullName}</b> <span className="text-slate-500 text-xs">{employeeCode}</span>
        </span>
        <span className="font-semibold tabular-nums">{formatMoney(baseSalary, 'none')}</span>
      </span>
      <span className="block text-slate-600">
        {designation}
        {department && ` · ${department}`}
      </span>
      <span className="mt-1.5 flex flex-wrap items-center gap-x-2 gap-y-1 text-slate-600 text-xs">
        <StatusPill employee={employee} />
        <ApprovalPill employee={employee} />
        {mobileNumber && <span>{mobileNumber}</span>}
        {dateOfJoining && <span>Joined {formatDate(dateOfJoining, 'day month year')}</span>}
      </span>
    </>
  );
}

/**
 * The status serves both as the key of the colour and as the text, so a new status needs an entry
 * in STATUS_TONES to get its colour.
 */
function StatusPill({ employee: { status } }: { employee: Employee }) {
  return <Badge tone={STATUS_TONES[status]}>{status}</Badge>;
}

/**
 * Differs in icon and wording as well as in colour, so the state can be read without seeing the
 * colour.
 */
function ApprovalPill({ employee }: { employee: Employee }) {
  return employee.masterDataApproved ? (
    <Badge tone="green">
      <CircleCheck className="size-3" aria-hidden /> Approved
    </Badge>
  ) : (
    <Badge tone="amber">
      <TriangleAlert className="size-3" aria-hidden /> Not approved
    </Badge>
  );
}
