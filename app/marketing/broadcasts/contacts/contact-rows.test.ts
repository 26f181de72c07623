/*
 * Pins how pasted CSV text turns into contact rows, and the two texts that are refused with a
 * message to show.
 */
import { expect, test } from 'vitest';
import { readContactRows, SAMPLE_CONTACTS } from './contact-rows.ts';

test('each row is one contact, whatever quotes and line breaks stand in it', () => {
  // Headings are trimmed, and of two with the same name the later column wins, so "Surat,Pune"
  // gives Pune. A quote that never closes stays as plain text, a short row is filled up with empty
  // fields, and blank rows drop out.
  const text = [
    '\uFEFF"mobile" , shopName,city,city',
    '9820012345,"Shah, Sons",Surat,Pune',
    '9820012346,Rao 12" Boards,"","',
    '9820012347,x""y',
    '',
    '9820012348,"Mehta\n2nd floor",Surat,Pune',
    '9820012349,"Mehta',
    ',,',
  ].join('\r\n');
  expect(readContactRows(text)).toEqual({
    rows: [
      { mobile: '9820012345', shopName: 'Shah, Sons', city: 'Pune' },
      { mobile: '9820012346', shopName: 'Rao 12" Boards', city: '"' },
      { mobile: '9820012347', shopName: 'x"y', city: '' },
      { mobile: '9820012348', shopName: 'Mehta\n2nd floor', city: 'Pune' },
      { mobile: '9820012349', shopName: '"Mehta', city: '' },
    ],
  });
  expect(readContactRows(SAMPLE_CONTACTS)).toHaveProperty('rows.length', 1);
});

test.each([
  ['mobile,city\n \n', 'Paste your CSV contacts first, or click Use sample to test the import.'],
  ['Mobile,city\n98,Pune', 'CSV must include a mobile or phone column.'],
])('refuses %j', (text, problem) => {
  expect(readContactRows(text)).toEqual({ problem });
});
