/*
 * Draws the master record of one employee as a form of labelled boxes, without keeping any state
 * itself. Values come down in one form object, and each edit goes up as a partial change holding
 * just the touched field, so the parent must merge it before the box can show it. Small helpers
 * inside the component build the repeated kinds of box, and they differ mainly in how the control
 * reports its new value: as plain text, as a second argument or as an event. The incentive plans
 * and logins feed two of the lists, and submitting calls the parent's save.
 */
import { Save } from 'lucide-react';
import type { ReactNode } from 'react';
import { formatMoney } from '#app/foundation/text/money.ts';
import { AdminLink } from '#app/foundation/ui/admin-link.tsx';
import { DateInput } from '#app/foundation/ui/boxes/date-input.tsx';
import { MobileSelect, type SelectOption } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import {
  EMPLOYEE_DEPARTMENTS,
  EMPLOYEE_DESIGNATIONS,
  EMPLOYEE_STATUSES,
  GENDERS,
  ID_PROOF_TYPES,
  type IncentivePlan,
} from '#app/people/employees/records.ts';
import type { TaskUser } from '#app/people/tasks/use-task-users.ts';
import type { EmployeeForm, TextName } from './employee-form.ts';
import { PickListField } from './pick-list-field.tsx';

/**
 * The caller owns the data and the saving; this side has no copy of the form to fall back on.
 */
type MasterRecordProps = {
  form: EmployeeForm;
  /**
   * Gets just the changed fields. The receiver has to spread them over its latest form, because
   * putting the change in place of the form would drop the other fields.
   */
  onChange: (change: Partial<EmployeeForm>) => void;
  /**
   * Fills the incentive list. An empty array is fine while plans are still loading: the list then
   * offers just "None".
   */
  plans: readonly IncentivePlan[];
  staff: readonly TaskUser[];
  /**
   * Called on submit, without arguments, so the caller saves from the form it holds.
   */
  onSave: () => Promise<unknown>;
  /** Stands over the boxes. */
  photo?: ReactNode;
  /** Stands under the button. */
  note?: ReactNode;
};

/** Phones show fields in rows of their own, and the short ones two to a row. */
const ALONE = 'phone:col-span-2';
/**
 * Takes the whole row on any screen, unlike ALONE, which outside phones leaves a box in one of the
 * four columns.
 */
const FULL = 'col-span-full';

/**
 * Both extras are optional. NewEmployee passes neither, so nothing is drawn in their places.
 */
export function MasterRecord({ form, onChange, plans, staff, onSave, photo, note }: MasterRecordProps) {
  // Makes the value and onChange pair for controls that report plain text. For box('email'),
  // typing "a" sends { email: 'a' }. The computed key ties the change to the same field that the
  // value is read from, so the two can't drift apart.
  const box = (name: TextName) => ({
    value: form[name],
    onChange: (value: string) => onChange({ [name]: value }),
  });
  // Serves the placeholder of the annual quota and is not written into the form. Left empty, the
  // monthly leave counts as 2 and the hint reads "24 (default)"; with "1" it reads "12 (default)".
  // A typed "0" is non-empty text, so it stays 0 and doesn't become 2.
  const monthlyLeave = Number(form.paidLeavePerMonth || 2);

  // Builds a number box for a field that the form holds as text. NumberInput reports two
  // arguments, and the second, the text, is the one kept. The extras are spread after the field's
  // attributes, so a placeholder or title given here wins over one of the same name from there.
  const number = (
    label: string,
    name: TextName,
    more: { placeholder?: string; title?: string; required?: boolean } = {},
  ) => {
    // Required belongs to the Field around the box, so it is split off here; what remains goes
    // straight to the NumberInput.
    const { required, ...rest } = more;
    return (
      <Field label={label} required={required}>
        {(attributes) => (
          <NumberInput
            {...attributes}
            {...rest}
            className="field-box"
            value={form[name]}
            onChange={(_, text) => onChange({ [name]: text })}
          />
        )}
      </Field>
    );
  };
  // MobileSelect reports the picked value itself, so box() fits it unchanged. The option's value
  // is stored and its label just shown: for plans and logins that means the id goes into the form.
  const choice = (label: string, name: TextName, options: readonly SelectOption[], className?: string) => (
    <Field label={label} className={className}>
      {(attributes) => <MobileSelect {...attributes} {...box(name)} className="field-box" options={options} />}
    </Field>
  );
  // DateInput reports an event and not the text, which is why box() can't be spread here and the
  // value is read from the target.
  const day = (label: string, name: TextName) => (
    <Field label={label} className={ALONE}>
      {(attributes) => (
        <DateInput
          {...attributes}
          className="field-box"
          value={form[name]}
          onChange={({ target }) => onChange({ [name]: target.value })}
        />
      )}
    </Field>
  );
  // Needs no Field around it, since TextField takes the label itself.
  const phone = (label: string, name: TextName, className?: string) => (
    <TextField label={label} type="tel" className={className} {...box(name)} />
  );
  // A textarea also reports an event, so its handler unwraps the target as the date box does.
  const text = (label: string, name: TextName) => (
    <Field label={label} className={FULL}>
      {(attributes) => (
        <textarea
          {...attributes}
          rows={2}
          className="field-box"
          value={form[name]}
          onChange={({ target }) => onChange({ [name]: target.value })}
        />
      )}
    </Field>
  );

  // The order of the boxes matters on a desk. Linked Login is the fourteenth, so it stands second
  // in the fourth row, and the hint below it is indented to match: a column is 25% less 0.5625rem,
  // and one gap of 0.75rem makes 25% + 0.1875rem. The hint spans a full row, and the dense flow
  // lets the two allowances fill the places left beside Linked Login. Adding or removing a box
  // before it moves it to another column, and the indent must follow.
  return (
    <section className="rounded-xl border border-slate-200 bg-white p-4 phone:p-3">
      <h2 className="mb-3 font-semibold text-base">Master record</h2>
      {photo}
      <Form onSubmit={onSave}>
        <div className="grid grid-cols-4 items-end gap-3 phone:grid-cols-2 desk:grid-flow-dense [&_label]:uppercase [&_label]:phone:text-xs">
          <TextField label="Employee Code" required {...box('employeeCode')} />
          <TextField label="Biometric / Machine ID" placeholder="e.g. 1, 2..." {...box('biometricId')} />
          <TextField label="Full Name" required data-entry="full-name" className={ALONE} {...box('fullName')} />
          <PickListField
            label="Designation"
            required
            className={ALONE}
            options={EMPLOYEE_DESIGNATIONS}
            otherPlaceholder="Type designation"
            {...box('designation')}
          />
          <PickListField
            label="Department"
            className={ALONE}
            options={EMPLOYEE_DEPARTMENTS}
            otherPlaceholder="Type department"
            {...box('department')}
          />
          {choice(
            'Status',
            'status',
            EMPLOYEE_STATUSES.map((status) => ({ value: status, label: status })),
          )}
          {number('Base Salary (monthly)', 'baseSalary', { required: true })}
          {number('Working Hours / Day', 'workingHoursPerDay')}
          {number('Paid Leave / Month', 'paidLeavePerMonth')}
          {number('Annual Leave Quota', 'annualPaidLeaveQuota', { placeholder: `${12 * monthlyLeave} (default)` })}
          {number('Auto Paid Leave Hrs / Month', 'automaticPaidLeaveHours', {
            title: 'Taken off required hours every month automatically, no leave entry needed',
          })}
          <Field label="Overtime Allowed" className={ALONE}>
            {(attributes) => (
              <span className="flex min-h-9 items-center gap-2 phone:min-h-11">
                <input
                  {...attributes}
                  type="checkbox"
                  className="size-4 shrink-0"
                  checked={form.overtimeAllowed}
                  onChange={({ target }) => onChange({ overtimeAllowed: target.checked })}
                />
                <span className="text-slate-600 text-xs">Paid for hours beyond required, same hourly rate</span>
              </span>
            )}
          </Field>
          {choice(
            'Sales Incentive Plan',
            'incentivePlanId',
            [
              { value: '', label: 'None' },
              ...plans.map(({ id, label, incentivePct, monthlyTarget }) => ({
                value: id,
                label: `${label} — ${incentivePct}% of sales, target ${formatMoney(monthlyTarget, 'none')}`,
              })),
            ],
            ALONE,
          )}
          {choice(
            'Linked Login',
            'userId',
            [
              { value: '', label: 'None' },
              ...staff.map(({ id, fullName, role, email }) => ({
                value: id,
                label: `${fullName} (${String(role).replaceAll('_', ' ')}) — ${email}`,
              })),
            ],
            ALONE,
          )}
          {/* On a desk the box above isn't the last of its row. */}
          <p className="-mt-2 col-span-full text-slate-500 text-xs desk:pl-[calc(25%+0.1875rem)]">
            For a new login: <AdminLink to="/admin/database#user">Database → Users</AdminLink>
          </p>
          {number('Petrol Allowance (monthly)', 'petrolAllowance', { placeholder: '0' })}
          {number('SIM Recharge Allowance (monthly)', 'simAllowance', { placeholder: '0' })}
          {day('Date of Joining', 'dateOfJoining')}
          {day('Date of Birth', 'dateOfBirth')}
          <PickListField
            label="Gender"
            className={ALONE}
            options={GENDERS}
            otherPlaceholder="Type gender"
            {...box('gender')}
          />
          {phone('Mobile', 'mobileNumber')}
          {phone('Alternate Mobile', 'alternateMobile')}
          <TextField label="Email (for HR agreement link)" type="email" className={ALONE} {...box('email')} />
          <TextField label="Emergency Contact Name" className={ALONE} {...box('emergencyContactName')} />
          {phone('Emergency Contact Phone', 'emergencyContactPhone', ALONE)}
          <PickListField
            label="ID Proof Type"
            className={ALONE}
            options={ID_PROOF_TYPES}
            otherPlaceholder="Type ID proof type"
            {...box('idProofType')}
          />
          <TextField label="ID Proof Number" className={ALONE} {...box('idProofNumber')} />
          <TextField label="Bank Account Number" inputMode="numeric" className={ALONE} {...box('bankAccountNumber')} />
          <TextField label="Bank IFSC" className={ALONE} {...box('bankIfsc')} />
          {text('Address', 'address')}
          {text('Notes', 'notes')}
        </div>
        <div className="mt-4 flex flex-wrap items-center gap-3">
          <Button type="submit" tone="primary">
            <Save className="size-4" aria-hidden /> Save
          </Button>
          {note}
        </div>
      </Form>
    </section>
  );
}
