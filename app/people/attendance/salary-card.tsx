/*
 * Draws an employee's salary figures for a month, with a form for an ad-hoc leave below them.
 * Without a breakdown, the employee's own terms decide which figures stand there, and dashes take
 * the place of the values. What is typed of a leave is held by the caller: each change goes up
 * through `onLeave` as a new object and comes back as `leave`. Saving waits for the addition and
 * its reload, and only a stored leave empties and closes the form.
 */
import { Plus, Save, TriangleAlert } from 'lucide-react';
import type { ReactNode } from 'react';
import { listIn } from '#app/foundation/service/use-send-new.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { DateInput } from '#app/foundation/ui/boxes/date-input.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { FIGURES, Figure } from '#app/people/employees/figure.tsx';
import { asEmployee, type Employee, type SalaryBreakdown } from '#app/people/employees/records.ts';
import type { Around } from '#app/people/employees/settle-change.ts';
import { useAddition } from '#app/people/employees/use-addition.ts';

/** What is typed of a leave. It stays with its employee while another one is looked at. */
export const NEW_LEAVE = { isOpen: false, date: '', days: '1', reason: '' };
export type NewLeave = typeof NEW_LEAVE;

/**
 * The days don't count, as they start out filled: an open form with only days '3' gives false, and
 * a date or a reason makes it true. A cancelled form gives false even though its text is kept.
 */
export function isBegun({ isOpen, date, reason }: NewLeave): boolean {
  return isOpen && date + reason !== '';
}

type SalaryCardProps = Around & {
  employeeId: string;
  /** None as long as the month has no attendance. */
  salary: SalaryBreakdown | null | undefined;
  /**
   * While this is undefined and there is no salary either, only the figures that every month has
   * are shown, and no warning about the approval.
   */
  employee: Employee | undefined;
  leave: NewLeave;
  onLeave: (leave: NewLeave) => void;
};

/** It has its place from the start: the first day that is saved moves none of the others. */
export function SalaryCard({ salary, employee, ...leaveProps }: SalaryCardProps) {
  const figures = salary ?? figuresToCome(employee);
  return (
    <section className="flex flex-col gap-3 rounded-xl border border-slate-200 bg-white p-4 phone:p-3">
      {figures.approvalRequired && (
        <p className="flex gap-2 text-amber-900">
          <TriangleAlert className="mt-0.5 size-4 shrink-0" aria-hidden />
          Pending Ivander's approval on the HR master record — salary shown below is what it would be, but ₹0 is payable
          until approved.
        </p>
      )}
      <Figures salary={figures} isKnown={Boolean(salary)} />
      <LeaveForm {...leaveProps} />
    </section>
  );
}

/** What tells which figures an employee's month has. */
function figuresToCome(employee: Partial<Employee> = {}): Partial<SalaryBreakdown> {
  // These two are taken out because the breakdown holds them in another form: the id of a plan
  // becomes a label, and approval is turned round into `approvalRequired`. The comparison with
  // false keeps an employee who isn't there yet from counting as unapproved. With a petrol
  // allowance of 500 and a plan, "Allowances" and "Plan sales" have their places, each with a
  // dash.
  const { masterDataApproved, incentivePlanId, ...terms } = employee;
  return {
    automaticPaidLeaveHours: terms.automaticPaidLeaveHours ?? undefined,
    overtimeAllowed: terms.overtimeAllowed,
    petrolAllowance: terms.petrolAllowance,
    simAllowance: terms.simAllowance,
    incentivePlanLabel: incentivePlanId && 'Plan',
    approvalRequired: masterDataApproved === false,
  };
}

/**
 * Figures that depend on the terms are left out when those don't grant them; holidays appear only
 * for a count other than 0. The hours missing are coloured by their sign: -3.5 is red, while 0 and
 * 2 are green, and an unknown month has no colour.
 */
function Figures({ salary, isKnown }: { salary: Partial<SalaryBreakdown>; isKnown: boolean }) {
  const show = (value: ReactNode) => (isKnown ? value : '—');
  // The amount is formatted before `show` chooses the dash, so `formatMoney` is also called with
  // undefined while the month is unknown.
  const money = (amount: number | null | undefined) => show(formatMoney(amount, 'up-to-three'));
  // A null or missing allowance counts as 0, so 500 and null make 500. A sum of 0 hides the
  // figure.
  const allowances = (salary.petrolAllowance ?? 0) + (salary.simAllowance ?? 0);
  return (
    <dl className={FIGURES}>
      <Figure label="Required hrs">{show(salary.requiredHours)}</Figure>
      <Figure label="Worked hrs">{show(salary.hoursWorked)}</Figure>
      <Figure
        label="Shortfall/Excess"
        look={isKnown ? (Number(salary.absentHours) < 0 ? 'text-red-700' : 'text-green-800') : undefined}
      >
        {show(salary.absentHours)}
      </Figure>
      <Figure label="Leave days">{show(salary.leaveDays)}</Figure>
      {Boolean(salary.holidayDays) && (
        <Figure label="Holidays" note="(already excluded from working days)">
          {salary.holidayDays}
        </Figure>
      )}
      {Boolean(salary.automaticPaidLeaveHours) && (
        <Figure label="Auto paid leave" note="(already in required hrs)">
          {show(`${salary.automaticPaidLeaveHours} hrs`)}
        </Figure>
      )}
      {salary.overtimeAllowed && <Figure label="Overtime hrs">{show(salary.overtimeHours ?? 0)}</Figure>}
      {salary.overtimeAllowed && <Figure label="Overtime pay">{money(salary.overtimePay)}</Figure>}
      <Figure label="Base salary">{money(salary.baseSalary)}</Figure>
      {salary.incentivePlanLabel && (
        <>
          <Figure
            label={`${salary.incentivePlanLabel} sales`}
            note={
              salary.targetAchieved ? (
                <span className="text-green-800">(target hit)</span>
              ) : (
                <span className="text-amber-800">(target ₹{formatNumber(salary.monthlyTarget)})</span>
              )
            }
          >
            {money(salary.monthSales)}
          </Figure>
          <Figure label={`Sales incentive (${salary.incentivePct ?? 0}%)`}>{money(salary.incentiveAmount)}</Figure>
        </>
      )}
      {allowances !== 0 && (
        <Figure label="Allowances" note="(petrol + SIM)">
          {money(allowances)}
        </Figure>
      )}
      <Figure
        label={salary.approvalRequired ? 'Payable (blocked)' : 'Payable salary'}
        look={salary.approvalRequired ? 'text-amber-800' : undefined}
      >
        {money(salary.salary)}
      </Figure>
    </dl>
  );
}

/**
 * What is left in `around` is `reload`, `onError` and `what`, which go on to the addition
 * untouched except for `what`.
 */
function LeaveForm({ employeeId, leave, onLeave, ...around }: Omit<SalaryCardProps, 'salary' | 'employee'>) {
  const { isOpen } = leave;
  // Serves both for the record that lists the leaves and, with `/leaves` added, for sending a new
  // one. The encoding keeps an id with a slash in it one segment of the path.
  const path = `/hr/employees/${encodeURIComponent(employeeId)}`;
  // `what` has to come after the spread: errors are then told under "Leave", whatever name the
  // caller passed.
  const addLeave = useAddition(`${path}/leaves`, {
    // Only the record tells which leaves there are.
    list: listIn(useServiceData(path, { enabled: false, accept: asEmployee }), ({ leaveEntries }) => leaveEntries),
    isBegun: isOpen,
    ...around,
    what: 'Leave',
  });
  const save = async () => {
    // The button is disabled without a date, but the form's submit handler has to hold to that by
    // itself too.
    if (!leave.date) return;
    // Blank days mean one day, which needs the test for text first, as `Number('')` would give 0.
    // '0.5' gives 0.5, and '  ' gives 1.
    const days = leave.days.trim() ? Number(leave.days) : 1;
    // On false the typed leave stays for another try; the addition has already handed the error to
    // `onError`. An empty reason is sent as null.
    if (!(await addLeave({ date: leave.date, days, type: 'OTHER', reason: leave.reason || null }))) return;
    // Closes the form as well, and puts the days back to '1'.
    onLeave(NEW_LEAVE);
  };
  // Cancel only turns `isOpen` off, so opening the form again brings back what was typed. The days
  // are kept as the text in the box, the second argument of its `onChange`, and become a number
  // only when saved.
  return (
    <div className="flex flex-col gap-2 border-slate-100 border-t pt-3">
      {!isOpen && (
        <Button
          boxes="unused"
          className="self-start phone:text-left"
          onClick={() => onLeave({ ...leave, isOpen: true })}
        >
          <Plus className="size-4 shrink-0" aria-hidden /> Add ad-hoc leave (marriage, family function, etc.)
        </Button>
      )}
      {isOpen && (
        <Form onSubmit={save} className="grid grid-cols-[10rem_6rem_1fr_auto] items-end gap-2 phone:grid-cols-2">
          <Field label="Date">
            {(box) => (
              <DateInput
                {...box}
                className="field-box"
                value={leave.date}
                onChange={({ target }) => onLeave({ ...leave, date: target.value })}
              />
            )}
          </Field>
          <Field label="Days">
            {(box) => (
              <NumberInput
                {...box}
                step={0.5}
                className="field-box"
                value={leave.days}
                onChange={(_, days) => onLeave({ ...leave, days })}
              />
            )}
          </Field>
          <TextField
            label="Reason"
            className="phone:col-span-2"
            placeholder='e.g. "Marriage", "Family function"'
            value={leave.reason}
            onChange={(reason) => onLeave({ ...leave, reason })}
          />
          <div className="flex gap-2">
            <Button type="submit" tone="primary" disabled={!leave.date}>
              <Save className="size-4" aria-hidden /> Save
            </Button>
            <Button boxes="unused" onClick={() => onLeave({ ...leave, isOpen: false })}>
              Cancel
            </Button>
          </div>
        </Form>
      )}
      <p className="text-slate-600 text-xs">
        Recorded as leave type OTHER — reduces required hours the same way any other leave does, then the salary above
        recalculates.
      </p>
    </div>
  );
}
