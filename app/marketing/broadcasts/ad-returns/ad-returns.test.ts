/*
 * Checks the functions behind the ROI tab on plain records, without a page or a service: the
 * export and search of contacts, the spend boxes, and the message after an upload.
 */
import { expect, test } from 'vitest';
import type { RoiContact, RoiMonth } from '#app/marketing/broadcasts/records.ts';
import { isSpendChanged, spendTexts } from './ad-spend.ts';
import { uploadOutcome } from './contacts-upload.ts';
import { contactsFile, searchContacts } from './month-contacts.ts';

/**
 * Each contact lacks something the other has, so blank cells are covered. Noon in UTC keeps the
 * expected day the same in most time zones.
 */
const CONTACTS: RoiContact[] = [
  { id: '1', name: 'A "B"', phone: '9811', tagRaw: 'ritu cards', createdOnAt: '2026-03-05T12:00:00Z', converted: true },
  { id: '2', name: null, phone: '9722', agentName: 'Neha', converted: false },
];

test('the export holds what is shown, in quotes, and no line after the last', () => {
  expect(contactsFile(CONTACTS)).toBe(
    [
      '"Name","Phone","Tag","Agent","Created On","Last Active","Converted"',
      '"A ""B""","9811","ritu cards","","5/3/2026","","Yes"',
      '"","9722","","Neha","","","No"',
    ].join('\r\n'),
  );
});

// The last case shows that the search is not trimmed: "97" is in the phone number, "97 " is not.
test.each([
  ['', ['1', '2']],
  ['RITU', ['1']],
  ['neha', ['2']],
  ['97', ['2']],
  ['97 ', []],
])('the search %j finds %j', (search, ids) => {
  expect(searchContacts(CONTACTS, search).map(({ id }) => id)).toEqual(ids);
});

test('nothing spent is an empty box, and 0 in it is no change', () => {
  // The cast allows a month with just the fields that the spend functions read.
  const month = { monthKey: '2026-03', metaAdSpend: 0, aisensySpend: 450.5 } as RoiMonth;
  const texts = spendTexts(month);
  expect(texts).toEqual({ metaAdSpend: '', aisensySpend: '450.5' });
  // Both '' and '0' are read as 0, which is what is stored.
  expect(isSpendChanged(month, { ...texts, metaAdSpend: '0' })).toBe(false);
  expect(isSpendChanged(month, { ...texts, metaAdSpend: '500' })).toBe(true);
  // Emptying a box that held 450.5 means 0, and that has to be saved.
  expect(isSpendChanged(month, { ...texts, aisensySpend: '' })).toBe(true);
});

test('an export without any day of creation is no success', () => {
  expect(uploadOutcome({ rowsFound: 1200, rowsWithCreatedOnAt: 1100, created: 1000, updated: 200 })).toEqual({
    tone: 'success',
    text: 'Imported 1,000 new, updated 200 AiSensy contacts (1,100/1,200 had a usable Created On date).',
  });
  const undated = uploadOutcome({ rowsFound: 10, rowsWithCreatedOnAt: 0 });
  expect(undated.tone).toBe('error');
  expect(undated.text).toMatch(/date\)\. Warning: none of these rows .* so it can be fixed\.$/);
  // Without a result there are 0 rows found, so the warning about dates does not apply.
  expect(uploadOutcome(null).tone).toBe('success');
});
