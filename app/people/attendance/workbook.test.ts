/*
 * Checks what report rows turn into and which columns get hidden, on the returned objects alone:
 * no spreadsheet is written.
 */
import { expect, test } from 'vitest';
import { hideColumns, toCells } from './workbook.ts';

test('a day without a note keeps unbroken borders, and is filled by its tone', () => {
  const cells = toCells({ kind: 'day', cells: [4, null, '09:30'], tone: 'absent' });
  const look = { borderColor: '#94A3B8', borderStyle: 'thin', backgroundColor: '#FEE2E2' };
  expect(cells).toEqual([
    { value: 4, type: Number, ...look },
    { value: '', type: String, ...look },
    { value: '09:30', type: String, ...look },
  ]);
  expect(toCells({ kind: 'day', cells: [4] })).not.toHaveProperty('0.backgroundColor');
});

// The row has 15 cells, so the band spans 15 - 1 = 14 columns, and the 13 it covers are null.
test("an employee's band goes from column B to the row's last cell", () => {
  const cells = toCells({ kind: 'employee', cells: [7, 'E-01 Gurpreet Singh', ...Array(13).fill(null)] });
  expect(cells[0]).toEqual({ value: 7, type: Number });
  expect(cells[1]).toMatchObject({ value: 'E-01 Gurpreet Singh', columnSpan: 14, backgroundColor: '#1E3A8A' });
  expect(cells.slice(2)).toEqual(Array(13).fill(null));
});

test.each([
  ['title', 0],
  ['summaryValues', 1],
  ['newer kind', null],
])('of a row of the kind "%s" the right cells have a style', (kind, first) => {
  // A cell without a style has just `value` and `type`, so more than two keys mean that a style
  // was added. A null cell counts as unstyled.
  const styled = toCells({ kind, cells: ['a', 'b'] }).map((cell) => Object.keys(cell ?? {}).length > 2);
  expect(styled).toEqual(first === null ? [false, false] : [first === 0, first === 1]);
});

test('only the named columns are hidden', () => {
  const change = hideColumns([2]).files?.transform?.['xl/worksheets/sheet{id}.xml']?.transformElementAttributes;
  // `min` counts columns from 1 and the hidden list from 0, so 2 in the list matches `min` 3.
  const hidden = [1, 2, 3, 4].map((min) => change?.('col', { min }, 0, {}, { sheetIndex: 0, sheetId: '1' })?.hidden);
  expect(hidden).toEqual([undefined, undefined, 1, undefined]);
});
