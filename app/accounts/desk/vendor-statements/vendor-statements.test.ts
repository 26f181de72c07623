/*
 * Checks how vendor entries are grouped, summed and filtered, without drawing anything. Each entry
 * is built by the reader that the tab also uses for its list, so the reader's clean-up is tested
 * along with the rest.
 */
import { expect, test } from 'vitest';
import { findEntries, NO_FILTER } from './find-entries.ts';
import { readStatementEntry, type VendorStatementEntry } from './records.ts';
import { rowsOf, totalsOf } from './sheet-groups.ts';

/**
 * The details come after the default id and replace it. Fields left out are whatever the reader
 * makes of a missing value.
 */
const entry = (details: Partial<VendorStatementEntry>) => readStatementEntry({ id: 'a', ...details });

const PLATES = entry({
  id: 'plates',
  type: 'SHEET_STAGE',
  vendorName: 'Shree Plates',
  sheetNo: 'Sheet No: 37',
  cost: 1000.1,
  isPaid: true,
  createdAt: '2027-03-05T04:30:00.000Z',
  products: [{ productName: 'Card', orderNo: 'QV-1', customerName: 'Lotus' }],
});
/**
 * Differs from the plates where grouping matters: the sheet number lacks the "Sheet No:" prefix,
 * the date is a day earlier, and QV-1 occurs again beside QV-2.
 */
const PRINTING = entry({
  ...PLATES,
  id: 'printing',
  vendorName: 'Om Offset',
  sheetNo: '37',
  cost: 2000.2,
  isPaid: false,
  createdAt: '2027-03-04T04:30:00.000Z',
  products: [...PLATES.products, { productName: 'Card', orderNo: 'QV-2', customerName: 'Lotus' }],
});

test('the work on one sheet is one row, and unpaid until all of it is paid', () => {
  const { groups } = rowsOf([PLATES, PRINTING]);
  expect(groups).toHaveLength(1);
  expect(groups[0]).toMatchObject({
    sheetNo: '37',
    vendorName: 'Shree Plates',
    totalCost: 3000.3,
    allPaid: false,
    firstDate: PRINTING.createdAt,
  });
  // QV-1 is on both entries but listed once.
  expect(groups[0]?.products.map(({ orderNo }) => orderNo)).toEqual(['QV-1', 'QV-2']);
  expect(totalsOf([PLATES, PRINTING]).unpaid).toEqual({ count: 1, amount: 2000.2 });
});

// Without a sheet number the entry's id takes its place. The older one is passed in first, so the
// expected order can't come from the input.
test('sheets stand with the newest first, and one without a number by itself', () => {
  const unnumbered = (id: string, createdAt: string) => entry({ id, createdAt, type: 'SHEET_STAGE' });
  const { groups, jobWorks } = rowsOf([
    unnumbered('old', '2027-03-01T10:00:00.000Z'),
    entry({ id: 'job', type: 'JOBWORK' }),
    unnumbered('new', '2027-03-02T10:00:00.000Z'),
  ]);
  expect(groups.map(({ sheetNo }) => sheetNo)).toEqual(['new', 'old']);
  expect(jobWorks.map(({ id }) => id)).toEqual(['job']);
});

// Days are counted 5:30 ahead of UTC: 19:00Z on the 4th is 00:30 on the 5th, 18:29Z is 23:59, and
// 18:30Z already starts the next day.
test.each([
  ['half past midnight on the first day', { from: '2027-03-05' }, '2027-03-04T19:00:00.000Z', true],
  ['the evening before', { from: '2027-03-05' }, '2027-03-04T18:29:00.000Z', false],
  ['a minute before midnight on the last day', { to: '2027-03-05' }, '2027-03-05T18:29:00.000Z', true],
  ['the day after', { to: '2027-03-05' }, '2027-03-05T18:30:00.000Z', false],
])('work given out at %s', (_, days, createdAt, isFound) => {
  expect(findEntries([entry({ createdAt })], { ...NO_FILTER, ...days })).toHaveLength(isFound ? 1 : 0);
});

// Search ignores case but keeps the trailing space: "om " is found in "Om Offset", while "offset "
// is not, as the name ends there. The vendor filter wants the exact name, case included.
test.each([
  [{ search: 'om ' }, ['printing']],
  [{ search: 'offset ' }, []],
  [{ vendorName: 'om offset' }, []],
  [{ status: 'paid' as const }, ['plates']],
])('%o leaves %o', (filter, ids) => {
  expect(findEntries([PLATES, PRINTING], { ...NO_FILTER, ...filter }).map(({ id }) => id)).toEqual(ids);
});
