import { expect, test } from 'vitest';
import { fitsTable, importReport, readImport, sampleCsv } from './csv-import.ts';
import { cellText, columnsOf, friendlyDbError } from './records.ts';

test('lines of a file become records', () => {
  const text = 'name,gsm,pincode,isActive,id,code\nCard, 007 ,007,TRUE,9,1234567890123456\n\n"12, MG Road",,null,True';
  expect(readImport(text)).toEqual([
    { row: 2, record: { name: 'Card', gsm: 7, pincode: '007', isActive: true, code: '1234567890123456' } },
    { row: 3, record: { name: '12, MG Road', gsm: null, pincode: null, isActive: 'True', code: null } },
  ]);
});

test('a size in inches is no quoted field', () => {
  expect(readImport('sku,sizeInches\nA,12"x18"\nB,3')).toMatchObject([
    { record: { sizeInches: '12"x18"' } },
    { record: { sku: 'B' } },
  ]);
});

test.each([
  ['gsm,Name\n90,Card', ['id', 'name', 'gsm'], true],
  ['Name,Phone\nOm,98', ['id', 'name', 'phone'], false],
  // What the service makes is never sent.
  ['id,createdAt\n7,2027-01-02', ['id', 'name', 'createdAt'], false],
  ['Name\nOm', [], true],
])('%j fits a table of %j: %s', (text, columns, fits) => {
  expect(fitsTable(readImport(text), columns)).toBe(fits);
});

test('an import tells five errors and counts the others', () => {
  const errors = Array.from({ length: 7 }, (_, index) => `Row ${index + 2}: no`);
  expect(importReport(3, 10, errors).split('\n').at(0)).toBe('✅ Imported: 3 / 10  |  ❌ Failed: 7');
  expect(importReport(3, 10, errors).split('\n').slice(-2)).toEqual(['Row 6: no', '...and 2 more']);
  expect(importReport(1, 1, [])).toBe('✅ Imported: 1 / 1  |  ❌ Failed: 0');
});

test('an empty table has its usual columns', () => {
  expect(columnsOf('jobWork', { rows: [] })).toEqual(['name', 'description', 'defaultRate']);
  expect(columnsOf('statusLog', {})).toEqual([]);
  expect(sampleCsv(['id', 'name', 'gsm'])).toBe('name,gsm\nexample_value,example_value');
});

test.each([
  ['x'.repeat(60), 'x'.repeat(60)],
  ['x'.repeat(61), `${'x'.repeat(60)}…`],
  [{ a: 'x'.repeat(90) }, `{"a":"${'x'.repeat(54)}`],
  [false, 'false'],
])('a cell shows the beginning of %j', (value, text) => {
  expect(cellText(value)).toBe(text);
});

test('a code that is taken is told in plain words', () => {
  expect(friendlyDbError('Unique constraint failed on the fields: (`sku`)')).toBe(
    'SKU already exists. Please use a different SKU.',
  );
  expect(friendlyDbError('Something else')).toBe('Something else');
});
