/*
 * Checks the helpers behind the category editor: linking a row, the body to save, moving rows and
 * the example code. The tests can share the rows below because the helpers return new objects and
 * leave the given ones unchanged.
 */
import { expect, test } from 'vitest';
import { cleanCodePrefix, exampleCode, linkedTo, type SetupRow, setupBody, withMovedRow } from './category-setup.ts';

const row = (part: Partial<SetupRow>): SetupRow => ({
  key: 1,
  id: '',
  label: '',
  required: false,
  inCode: true,
  choices: '',
  ...part,
});
const size = row({ id: 'sizeInches', builtIn: 'sizeInches', label: 'Size' });
const gsm = row({ key: 2, id: 'gsm', builtIn: 'gsm', label: 'GSM' });
const material = row({ key: 3, id: 'f1', label: 'Material', choices: 'Vinyl, , Paper' });

test('linking a detail to the catalogue and back makes it a new own field', () => {
  const linked = linkedTo(row({ id: 'f1', label: ' ' }), 'paperType');
  expect(linked).toMatchObject({ id: 'paperType', builtIn: 'paperType', label: 'Paper' });
  expect(linkedTo(linked, undefined)).toMatchObject({ id: '', label: 'Paper' });
  // A row that was never linked keeps its id, so it stays the same field.
  expect(linkedTo(material, undefined).id).toBe('f1');
  expect(linkedTo(material, 'paperType').label).toBe('Material');
});

test('what is saved', () => {
  const { fields } = JSON.parse(JSON.stringify(setupBody({ code: 'ST', rows: [size, material] })));
  expect(fields).toEqual([
    { id: 'sizeInches', label: 'Size', required: false, inCode: true, builtIn: 'sizeInches', options: [] },
    { id: 'f1', label: 'Material', required: false, inCode: true, options: ['Vinyl', 'Paper'] },
  ]);
});

test('the example code follows the rows', () => {
  expect(exampleCode({ code: 'ST', rows: [size, gsm, material] })).toBe('ST3X2-90GSM-MATE');
  expect(exampleCode({ code: 'ST', rows: withMovedRow([size, gsm, material], 2, -1) })).toBe('ST3X2-MATE-90GSM');
  expect(exampleCode({ code: 'ST', rows: [{ ...size, inCode: false }] })).toBe('ST');
  // No character here is A-Z or 0-9, so the part is empty and filtered out.
  expect(exampleCode({ code: '', rows: [row({ label: 'सामग्री' })] })).toBe('');
  // Cleaning gives ST3STICKERS, eleven characters, of which the first ten stay.
  expect(cleanCodePrefix('st-3 stickers!')).toBe('ST3STICKER');
});
