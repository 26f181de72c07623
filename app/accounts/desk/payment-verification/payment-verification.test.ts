/*
 * Pins down what a search finds among the debits, and which listed name a typed payee stands for.
 */
import { expect, test } from 'vitest';
import { findDebits } from './find-debits.ts';
import { findPayee, payeeNames } from './payees.ts';
import { readDebit } from './records.ts';

const debits = [
  readDebit({ id: 'rent', amount: 1500, description: 'CHQ PAID-SHOP RENT', txnDate: '2026-09-07T20:00:00.000Z' }),
  readDebit({ id: 'paper', amount: 62.5, description: 'UPI/1500998/PAPER', vendorOrExpenseName: 'National Paper' }),
];

// "1500" is the rent's amount and also part of the paper's description; "₹1,500.00" matches as an
// amount only. "150" shows that amounts must be equal, while texts may match in part.
test.each([
  ['  ', ['rent', 'paper']],
  ['1500', ['rent', 'paper']],
  ['₹1,500.00', ['rent']],
  ['-62.50', ['paper']],
  ['8/9/2026', ['rent']],
  ['2026-09-07', ['rent']],
  [' national ', ['paper']],
  ['150', ['paper']],
])('"%s" finds %j', (search, ids) => {
  expect(findDebits(debits, search).map(({ id }) => id)).toEqual(ids);
});

test.each([
  [' om   OFFSET ', 'Om Offset'],
  ['rent', 'Rent'],
  ['  ', ''],
  ['Om', undefined],
])('"%s" means %s', (typed, name) => {
  // "Rent" comes twice and one name is empty, yet two names remain.
  const vendors = ['Om Offset', 'Rent', ''].map((vendorName, index) => ({ id: String(index), name: vendorName }));
  const names = payeeNames(vendors, [{ id: 'expense-1', name: 'Rent' }]);
  expect(names).toEqual(['Om Offset', 'Rent']);
  expect(findPayee(typed, names)).toBe(name);
});
