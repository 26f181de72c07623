/*
 * Checks the search, the wording about locks, the file name and the reading of incomplete
 * statements. These are plain functions, so the tests run without rendering and without a service.
 */
import { expect, test } from 'vitest';
import { editHint, findParties, lockNote, workbookName } from './party-texts.ts';
import { type PartyEditLock, readDetails, readParty, readStatement } from './records.ts';

test('parties are found by name in any case and by phone, with blanks as typed', () => {
  const parties = [
    readParty({ customerName: 'VERMA BOOK DEPOT', phone: '9811101501' }),
    readParty({ customerName: 'VERMA', phone: undefined }),
  ];
  const found = (search: string) => findParties(parties, search).map(({ customerName }) => customerName);
  expect(found('')).toHaveLength(2);
  expect(found('verma')).toHaveLength(2);
  // The blank at the end counts: 'VERMA BOOK DEPOT' has one after the word, while 'VERMA' ends
  // there and drops out.
  expect(found('verma ')).toEqual(['VERMA BOOK DEPOT']);
  expect(found('1015')).toEqual(['VERMA BOOK DEPOT']);
});

const NOTE = 'Details locked — order QV-7 is already dispatched. Only an admin can edit.';

// A right to edit outweighs dispatched orders. A refusal without orders gives a hint but no note,
// and of two orders the first alone is named.
test.each<[lock: PartyEditLock | null, hint: string, note: string | null]>([
  [null, 'Edit party details', null],
  [{ canEdit: true, dispatchedOrders: ['QV-7'] }, 'Edit party details', null],
  [{ canEdit: false, dispatchedOrders: [] }, 'Only admin/accounts users can edit party details.', null],
  [
    { canEdit: false, dispatchedOrders: ['QV-7', 'QV-8'] },
    'Locked: order QV-7 is already dispatched. Only an admin can edit.',
    NOTE,
  ],
])('of a lock %o is said why', (lock, hint, note) => {
  expect(editHint(lock)).toBe(hint);
  expect(lockNote(lock)).toBe(note);
});

test('a workbook is named after its party', () => {
  // A run of other characters becomes one underscore, so ' & ' gives one and the final dot
  // another.
  expect(workbookName('ABC Traders & Co.')).toBe('Statement_ABC_Traders_Co_.xlsx');
  expect(workbookName('ABC24')).toBe('Statement_ABC24.xlsx');
});

test('nobody may edit a party of which the service says nothing', () => {
  // The id is needed, as readStatement throws without one.
  const customer = { id: 'customer-1', ...readDetails({}) };
  expect(readStatement({ customer }).editLock).toBeNull();
});
