import { readPlain, readPlainList, readRecords } from '#app/foundation/service/read-fields.ts';
import type { BadgeTone } from '#app/foundation/ui/badge.tsx';

/** One member of staff, as payroll works from it. Amounts are rupees, and any text may come back null. */
export type Employee = {
  id: string;
  employeeCode: string;
  /** The id on the attendance machine. */
  biometricId: string | null;
  fullName: string;
  designation: string;
  department: string | null;
  status: string;
  baseSalary: number;
  workingHoursPerDay: number | null;
  paidLeavePerMonth: number | null;
  /** Null for twelve times the leave of a month. */
  annualPaidLeaveQuota: number | null;
  /** Taken off the required hours every month, without an entry. */
  automaticPaidLeaveHours: number | null;
  overtimeAllowed: boolean;
  incentivePlanId: string | null;
  petrolAllowance: number | null;
  simAllowance: number | null;
  /** The login account. */
  userId: string | null;
  dateOfJoining: string | null;
  dateOfBirth: string | null;
  gender: string | null;
  mobileNumber: string | null;
  alternateMobile: string | null;
  /** Where the link to the agreement goes. */
  email: string | null;
  emergencyContactName: string | null;
  emergencyContactPhone: string | null;
  idProofType: string | null;
  idProofNumber: string | null;
  bankAccountNumber: string | null;
  bankIfsc: string | null;
  address: string | null;
  notes: string | null;

  /** The owner has approved the record; until then no salary is payable. */
  masterDataApproved: boolean;
  approvedAt?: string | null;
  photoUrl?: string | null;
  agreementSentAt?: string | null;
  agreementAcceptedAt?: string | null;
  agreementSignatureName?: string | null;
  idProofDocUrl?: string | null;
  kras?: EmployeeKra[];
  leaveEntries?: LeaveEntry[];
};

/** A key result area or a responsibility. */
export type EmployeeKra = { id: string; type: string; title: string; description: string };

export type LeaveEntry = {
  id: string;
  date: string;
  type: string;
  days: number;
  reason: string | null;
  recordedBy: { fullName: string } | null;
};

export type LeaveBalance = { quota: number; takenTotal: number; balance: number };

/** A version of the terms that employees accept. */
export type TermsVersion = { id: string; version: number; title: string; content: string; isActive: boolean };

/** The percentage is of what was sold; the target only tells whether it was reached. */
export type IncentivePlan = { id: string; label: string; monthlyTarget: number; incentivePct: number };

/** What an employee's month comes to. */
export type SalaryBreakdown = {
  requiredHours: number;
  hoursWorked: number;
  /** Below 0 for hours that are missing. */
  absentHours: number;
  leaveDays: number;
  daysMissingPunch: number;
  holidayDays: number;
  automaticPaidLeaveHours: number;
  overtimeAllowed: boolean;
  overtimeHours?: number | null;
  overtimePay?: number | null;
  baseSalary: number;
  incentivePlanLabel?: string | null;
  monthSales?: number | null;
  monthlyTarget?: number | null;
  targetAchieved?: boolean;
  incentivePct?: number | null;
  incentiveAmount?: number | null;
  petrolAllowance?: number | null;
  simAllowance?: number | null;
  salary: number;
  /** The record isn't approved, and so nothing is payable. */
  approvalRequired: boolean;
};

export const EMPLOYEE_STATUSES = ['ACTIVE', 'ON_LEAVE', 'RESIGNED', 'TERMINATED'] as const;

export const STATUS_TONES: Record<string, BadgeTone> = {
  ACTIVE: 'green',
  ON_LEAVE: 'amber',
  RESIGNED: 'slate',
  TERMINATED: 'red',
};

export const EMPLOYEE_DESIGNATIONS = [
  'SALES MANAGER',
  'PRODUCTION MANAGER',
  'DESIGNER',
  'SELLER',
  'HELPER',
  'OFFICE BOY',
  'TECHNOLOGY',
] as const;

export const EMPLOYEE_DEPARTMENTS = ['SALES', 'PRODUCTION', 'DESIGN', 'OFFICE/ADMIN', 'DISPATCH', 'ACCOUNTS'] as const;
export const GENDERS = ['MALE', 'FEMALE', 'OTHER'] as const;
export const ID_PROOF_TYPES = ['AADHAR', 'PAN', 'VOTER ID', 'DRIVING LICENSE', 'PASSPORT'] as const;

export const RESPONSIBILITY_TITLES = [
  'SALES TARGET',
  'CUSTOMER HANDLING',
  'MACHINE OPERATION',
  'DESIGN QUALITY',
  'DISPATCH ACCURACY',
  'OFFICE ADMIN',
  'TEAM MANAGEMENT',
] as const;

export const KRA_TYPES = [
  { value: 'KRA', label: 'KRA' },
  { value: 'RESPONSIBILITY', label: 'Responsibility' },
] as const;

/** "OTHER" is for what the rest doesn't name: a marriage, a family function. */
export const LEAVE_TYPES = ['PAID', 'UNPAID', 'SICK', 'CASUAL', 'HALF_DAY', 'OTHER'] as const;

/** For `accept`: an answer without a record is a failed load. */
export function asEmployee(body: Employee): Employee {
  if (!body?.id) throw new TypeError('The answer is no employee.');
  return readPlain(body, {
    kras: readPlainList,
    leaveEntries: (entries) => readRecords(entries).map((entry) => readPlain(entry, { recordedBy: readPlain })),
  });
}
