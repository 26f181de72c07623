/*
 * Supplies a small staff whose records differ only where it matters, each made by laying a few
 * facts over one full set of defaults. Three of them are tied to sample users by id, and the
 * fourth has no user. The list is a function, so each call makes new records, and changing one
 * result leaves the next untouched. The ids are written out by hand, so the order of the list can
 * change without renumbering anyone.
 */
import type { Employee, EmployeeKra, LeaveEntry } from '#app/people/employees/records.ts';
import { sampleUser } from '#sandbox/users.ts';

/** The record of an employee, with all that belongs to it. */
export type StoredEmployee = Employee & { kras: EmployeeKra[]; leaveEntries: LeaveEntry[] };

/** Who is paid by the month. The owner isn't: he takes what he takes. Suresh Kamble is away until his arm has healed. */
export const sampleEmployees = (): StoredEmployee[] => [
  employee('employee-1', {
    userId: sampleUser('gurpreet').id,
    fullName: 'Gurpreet Singh',
    designation: 'PRODUCTION MANAGER',
    department: 'PRODUCTION',
    baseSalary: 28_500,
    employeeCode: 'E-01',
    biometricId: '1',
    mobileNumber: '9820012001',
    email: 'production@quenvale.test',
    overtimeAllowed: true,
    kras: [
      { id: 'kra-1', type: 'KRA', title: 'Sheets out on time', description: 'Nine of ten sheets on the promised day' },
      { id: 'kra-2', type: 'RESPONSIBILITY', title: 'MACHINE OPERATION', description: '' },
    ],
  }),
  employee('employee-2', {
    userId: sampleUser('lata').id,
    fullName: 'Lata Pawar',
    designation: 'Dispatch',
    department: 'DISPATCH',
    baseSalary: 24_000,
    employeeCode: 'E-02',
    biometricId: '2',
    mobileNumber: '9820012002',
    masterDataApproved: false,
    approvedAt: null,
  }),
  employee('employee-3', {
    userId: sampleUser('joseph').id,
    fullName: 'Joseph Dsouza',
    designation: 'Accountant',
    department: 'ACCOUNTS',
    baseSalary: 35_000,
    employeeCode: 'E-03',
    biometricId: '3',
    mobileNumber: '9820012003',
    email: 'accounts@quenvale.test',
    simAllowance: 250,
  }),
  employee('employee-4', {
    fullName: 'Suresh Kamble',
    designation: 'HELPER',
    baseSalary: 15_000,
    employeeCode: 'E-04',
    status: 'ON_LEAVE',
  }),
];

/** A record with what the service puts into it when it is made. */
export function employee(id: string, facts: Partial<StoredEmployee>): StoredEmployee {
  // The facts are spread last, so they win over the defaults, and a key given as undefined would
  // wipe its default out too. Defaults that belong together have to be overridden together:
  // employee-2 sets masterDataApproved to false and also clears approvedAt, or it would be
  // unapproved with a date of approval. The two empty arrays are made anew for each record, so no
  // two employees share one.
  return {
    id,
    employeeCode: '',
    biometricId: null,
    fullName: '',
    designation: '',
    department: null,
    status: 'ACTIVE',
    baseSalary: 0,
    workingHoursPerDay: 8,
    paidLeavePerMonth: 2,
    annualPaidLeaveQuota: null,
    automaticPaidLeaveHours: 14,
    overtimeAllowed: false,
    incentivePlanId: null,
    petrolAllowance: null,
    simAllowance: null,
    userId: null,
    dateOfJoining: '2024-04-01T00:00:00.000Z',
    dateOfBirth: null,
    gender: null,
    mobileNumber: '',
    alternateMobile: null,
    email: null,
    emergencyContactName: null,
    emergencyContactPhone: null,
    idProofType: null,
    idProofNumber: null,
    bankAccountNumber: null,
    bankIfsc: null,
    address: null,
    notes: null,
    masterDataApproved: true,
    approvedAt: '2026-04-02T06:30:00.000Z',
    photoUrl: null,
    agreementSentAt: null,
    agreementAcceptedAt: null,
    agreementSignatureName: null,
    idProofDocUrl: null,
    kras: [],
    leaveEntries: [],
    ...facts,
  };
}
