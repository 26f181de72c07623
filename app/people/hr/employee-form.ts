/*
 * Turns an employee record into the texts a form can hold, and back into the values that are sent.
 * fillForm lays a stored record over blankForm, so a missing value shows its default, and
 * toEmployee applies the same defaults again to boxes that were emptied. isComplete is a separate
 * check to be made before sending, as toEmployee refuses nothing. payrollFacts reads a record
 * through fillForm as well, so its entries follow the boxes.
 */
import { formatMoney } from '#app/foundation/text/money.ts';
import type { Employee, IncentivePlan } from '#app/people/employees/records.ts';
import type { TaskUser } from '#app/people/tasks/use-task-users.ts';

/** The boxes of the master record, as texts. */
export type EmployeeForm = Record<TextName, string> & { overtimeAllowed: boolean };

export type TextName = (typeof TEXT_NAMES)[number];

/**
 * The type and the loops below follow this list, so a name added here must be a field of Employee
 * too. The overtimeAllowed flag stays out because it isn't a text.
 */
const TEXT_NAMES = [
  'employeeCode',
  'biometricId',
  'fullName',
  'designation',
  'department',
  'status',
  'baseSalary',
  'workingHoursPerDay',
  'paidLeavePerMonth',
  'annualPaidLeaveQuota',
  'automaticPaidLeaveHours',
  'dateOfJoining',
  'dateOfBirth',
  'gender',
  'address',
  'mobileNumber',
  'alternateMobile',
  'emergencyContactName',
  'emergencyContactPhone',
  'idProofType',
  'idProofNumber',
  'bankAccountNumber',
  'bankIfsc',
  'notes',
  'email',
  'incentivePlanId',
  'petrolAllowance',
  'simAllowance',
  'userId',
] as const;

/** What stands in an empty box, and for a record that lacks it. */
const DEFAULTS = { workingHoursPerDay: '8', paidLeavePerMonth: '2', automaticPaidLeaveHours: '14' };

export function blankForm(employeeCode: string): EmployeeForm {
  const empty = Object.fromEntries(TEXT_NAMES.map((name) => [name, ''])) as Record<TextName, string>;
  // Later spreads win: the defaults must come after the empty texts, or 8, 2 and 14 would be
  // blanked.
  return { ...empty, ...DEFAULTS, status: 'ACTIVE', overtimeAllowed: false, employeeCode };
}

export function fillForm(employee: Employee): EmployeeForm {
  const form = blankForm('');
  for (const name of TEXT_NAMES) {
    const value = employee[name];
    // A plain truth test would drop a stored 0. As it is, an allowance of 0 becomes "0", and only
    // null or undefined leaves the text of the blank form.
    if (value !== null && value !== undefined) form[name] = String(value);
  }
  // A stored instant such as 2026-04-01T00:00:00.000Z is cut to its first ten characters,
  // 2026-04-01; an empty text stays empty.
  return {
    ...form,
    dateOfJoining: form.dateOfJoining.slice(0, 10),
    dateOfBirth: form.dateOfBirth.slice(0, 10),
    overtimeAllowed: employee.overtimeAllowed === true,
  };
}

export function isComplete({ employeeCode, fullName, designation, baseSalary }: EmployeeForm): boolean {
  return [employeeCode, fullName, designation, baseSalary].every((text) => text.trim() !== '');
}

/** The record as the service takes it: zeros stay zeros, and what is empty is null where it can be. */
export function toEmployee(form: EmployeeForm) {
  // The texts go in first and the converted fields replace them. Where there is a default, "0" is
  // a non-empty text and stays 0, while "" gives way to the default.
  return {
    ...form,
    baseSalary: Number(plain(form.baseSalary)),
    workingHoursPerDay: Number(plain(form.workingHoursPerDay) || DEFAULTS.workingHoursPerDay),
    paidLeavePerMonth: Number(plain(form.paidLeavePerMonth) || DEFAULTS.paidLeavePerMonth),
    automaticPaidLeaveHours: Number(plain(form.automaticPaidLeaveHours) || DEFAULTS.automaticPaidLeaveHours),
    annualPaidLeaveQuota: numberOrNull(form.annualPaidLeaveQuota),
    petrolAllowance: numberOrNull(form.petrolAllowance),
    simAllowance: numberOrNull(form.simAllowance),
    biometricId: form.biometricId || null,
    dateOfJoining: form.dateOfJoining || null,
    dateOfBirth: form.dateOfBirth || null,
    email: form.email || null,
    incentivePlanId: form.incentivePlanId || null,
    userId: form.userId || null,
  };
}

/** What a month's pay and its payee depend on, in the words of the boxes. */
export function payrollFacts(employee: Employee, plans: readonly IncentivePlan[], staff: readonly TaskUser[]) {
  // A plan or login that isn't in the given lists is named by its id, so a change of it still
  // shows.
  const form = fillForm(employee);
  return {
    'Full Name': form.fullName,
    Status: form.status,
    'Base Salary': formatMoney(employee.baseSalary, 'up-to-two'),
    'Working Hours / Day': form.workingHoursPerDay,
    'Paid Leave / Month': form.paidLeavePerMonth,
    'Annual Leave Quota': form.annualPaidLeaveQuota,
    'Auto Paid Leave Hrs / Month': form.automaticPaidLeaveHours,
    'Overtime Allowed': form.overtimeAllowed,
    'Sales Incentive Plan': plans.find(({ id }) => id === form.incentivePlanId)?.label ?? form.incentivePlanId,
    'Linked Login': staff.find(({ id }) => id === form.userId)?.fullName ?? form.userId,
    'Petrol Allowance': form.petrolAllowance,
    'SIM Recharge Allowance': form.simAllowance,
    'Bank Account Number': form.bankAccountNumber,
    'Bank IFSC': form.bankIfsc,
    'Approved for payroll': employee.masterDataApproved === true,
  };
}

/**
 * "1,500" gives 1500 and "0" gives 0, but a blank box gives null.
 */
function numberOrNull(text: string): number | null {
  return plain(text) ? Number(plain(text)) : null;
}

/** Without the commas that amounts are typed with. */
function plain(text: string): string {
  return text.replaceAll(',', '').trim();
}
