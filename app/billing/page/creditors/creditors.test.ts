/*
 * Checks the texts and the search on records that have gone through `readCreditors`, so that
 * left-out fields are filled in first.
 */
import { expect, test } from 'vitest';
import { accountLine, balanceOf, findCreditors } from './creditor-texts.ts';
import { readCreditors } from './records.ts';

/**
 * The cast lets incomplete records in. The second vendor has no `balanceDue`, which is read as 0
 * and therefore counts as payable.
 */
const { vendors, employees } = readCreditors({
  vendors: [
    {
      name: 'Om Offset',
      phone: '98330 11001',
      totalBilled: 1500,
      totalPaid: 2000,
      onAccountPaid: 500,
      balanceDue: -500,
    },
    { name: 'Kohinoor Press', phone: null, totalBilled: 900, totalPaid: 800, notesAdjusted: 100 },
  ],
  employees: [{ name: 'Lata Pawar' }, { name: 'Lata Pawar' }],
} as never);

test('a balance is payable, or was paid in advance', () => {
  expect(vendors.map(balanceOf)).toEqual([
    { amount: '₹500.00', word: 'advance' },
    { amount: '₹0.00', word: 'payable' },
  ]);
  expect(vendors.map(accountLine)).toEqual([
    'Billed ₹1,500.00 · Paid ₹2,000.00 (incl. ₹500.00 on account)',
    'Billed ₹900.00 · Paid ₹800.00 · after ₹100.00 notes',
  ]);
});

test('creditors are found by name and phone, as typed', () => {
  const namesOf = (search: string) => findCreditors(vendors, search).map(({ name }) => name);
  expect(namesOf('PRESS')).toEqual(['Kohinoor Press']);
  // The blank counts: "98330 11001" holds "0 11".
  expect(namesOf('0 11')).toEqual(['Om Offset']);
  // The last blank isn't cut off, and no name or phone holds "press" with one after it.
  expect(namesOf('press ')).toEqual([]);
  expect(namesOf('')).toHaveLength(2);
});

test('employees without an id are told apart', () => {
  // Their places stand in for the ids: "place-0" and "place-1".
  expect(new Set(employees.map(({ employeeId }) => employeeId)).size).toBe(2);
});
