/*
 * Checks the way between the stored record and the texts of the form in both directions, and which
 * boxes must be filled. The cases start from one small filled-in form and change just the boxes
 * they are about. The last one joins fillForm and toEmployee, so a value lost or altered between
 * them shows up there.
 */
import { expect, test } from 'vitest';
import type { Employee } from '#app/people/employees/records.ts';
import { blankForm, fillForm, isComplete, toEmployee } from './employee-form.ts';

/**
 * The least that counts as complete. The salary is the text "0", which is filled in although its
 * number is falsy.
 */
const typed = { ...blankForm('E-05'), fullName: 'Asmita More', designation: 'SELLER', baseSalary: '0' };

test('a new employee is sent with the zeros that were typed, and with null or "" for what is blank', () => {
  expect(isComplete(typed)).toBe(true);
  expect(toEmployee({ ...typed, automaticPaidLeaveHours: '0', workingHoursPerDay: '', paidLeavePerMonth: '' })).toEqual(
    {
      employeeCode: 'E-05',
      biometricId: null,
      fullName: 'Asmita More',
      designation: 'SELLER',
      department: '',
      status: 'ACTIVE',
      baseSalary: 0,
      workingHoursPerDay: 8,
      paidLeavePerMonth: 2,
      annualPaidLeaveQuota: null,
      automaticPaidLeaveHours: 0,
      dateOfJoining: null,
      dateOfBirth: null,
      gender: '',
      address: '',
      mobileNumber: '',
      alternateMobile: '',
      emergencyContactName: '',
      emergencyContactPhone: '',
      idProofType: '',
      idProofNumber: '',
      bankAccountNumber: '',
      bankIfsc: '',
      notes: '',
      email: null,
      overtimeAllowed: false,
      incentivePlanId: null,
      petrolAllowance: null,
      simAllowance: null,
      userId: null,
    },
  );
  // An emptied hours box falls back to 14, where the "0" above stayed 0.
  expect(toEmployee({ ...typed, automaticPaidLeaveHours: '', baseSalary: '1,20,000' })).toMatchObject({
    automaticPaidLeaveHours: 14,
    baseSalary: 120_000,
  });
});

// One space stands for a box that only looks filled.
test.each(['employeeCode', 'fullName', 'designation', 'baseSalary'] as const)('%s must be there', (name) => {
  expect(isComplete({ ...typed, [name]: ' ' })).toBe(false);
});

test('a stored record goes into the boxes and out again unchanged', () => {
  const stored = { ...toEmployee(typed), id: 'employee-5', dateOfJoining: '2026-04-01T00:00:00.000Z', simAllowance: 0 };
  const form = fillForm({ ...stored, department: null, workingHoursPerDay: null } as unknown as Employee);
  expect(form).toMatchObject({
    dateOfJoining: '2026-04-01',
    simAllowance: '0',
    department: '',
    workingHoursPerDay: '8',
  });
  // The id isn't carried through the form, and the null hours come back as the default 8.
  expect(toEmployee(form)).toEqual({ ...toEmployee(typed), dateOfJoining: '2026-04-01', simAllowance: 0 });
});
