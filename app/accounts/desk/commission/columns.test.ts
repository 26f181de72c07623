/*
 * Checks which columns each viewer gets, what stands for a value that a line lacks, and how a
 * downloaded sheet is named. The sample line goes through `readSheet`, so the defaults of the
 * reader are tested together with the texts of the columns.
 */
import { expect, test } from 'vitest';
import { commissionColumns } from './columns.ts';
import { sheetFileName } from './download-sheet.ts';
import { readSheet } from './records.ts';

const [line] = readSheet({
  rows: [{ date: '2026-03-05T04:30:00Z', quantity: 500, amount: 1234.5, sizeInches: '3x2', sides: 'DOUBLE_SIDE' }],
} as object).rows;

// Nine columns are open to everyone, four more to staff, and three more belong to the costs: 9, 9
// + 4 = 13, and 13 + 3 = 16.
test.each([
  [{ isAccountsStaff: false, hidesCosts: false }, 9],
  [{ isAccountsStaff: true, hidesCosts: true }, 13],
  [{ isAccountsStaff: true, hidesCosts: false }, 16],
])('%o has %d columns', (view, count) => {
  expect(commissionColumns(view)).toHaveLength(count);
});

test('what a line lacks has a sign of its own', () => {
  if (!line) throw new Error('The line was not read.');
  const columns = commissionColumns({ isAccountsStaff: true, hidesCosts: false });
  // `toMatchObject` compares only the headers named here; the other columns may hold anything.
  expect(Object.fromEntries(columns.map(({ header, value }) => [header, value(line)]))).toMatchObject({
    Date: '05/03/26',
    'Size / GSM': '3x2" 2S',
    'Order Status': '—',
    Amount: 1234.5,
    'Rate Total': '—',
    'Disc%': 'No disc',
    'Gr. Profit': '—',
    Margin: '—',
    'Rate%': '—',
    'Balance Due': 'Paid',
    Commission: '—',
  });
});

// A run of unfit characters becomes one underscore, next to those that join the parts: a name
// wholly in Devanagari leaves three in a row.
test.each([
  ['Desk A. 2', 'Commission_Desk_A_2_2026-05.pdf'],
  ['Ritu ', 'Commission_Ritu__2026-05.pdf'],
  ['मीरा जोशी', 'Commission___2026-05.pdf'],
  ['../x', 'Commission__x_2026-05.pdf'],
])('the sheet of "%s" is saved as %s', (name, fileName) => {
  const agent = { id: '1', name, category: '', monthsWithData: [], verifiedMonths: [], paidMonths: [] };
  expect(sheetFileName({ agent, month: '2026-05' }, 'pdf')).toBe(fileName);
});
