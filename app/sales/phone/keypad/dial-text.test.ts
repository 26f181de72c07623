/*
 * Checks the keypad's text rules and that the recorder steps fit the phone's brand. The limits are
 * tested at their edges: 15 characters, three digits and a whole number.
 */
import { expect, test } from 'vitest';
import { recorderSteps } from '#app/sales/phone/recordings/recorder-steps.ts';
import { addKey, cleanDialText, holdZero, suggestContacts } from './dial-text.ts';

test('a number takes 15 characters that a phone can dial', () => {
  expect(cleanDialText(' +91 (981) 112-2233 ext')).toBe('+919811122233');
  expect(cleanDialText('12345678901234567')).toBe('123456789012345');
  expect(addKey('123456789012345', '6')).toBe('123456789012345');
});

test('a held 0 writes a plus in place of its own 0', () => {
  expect(holdZero('0', true)).toBe('+');
  expect(holdZero('12345678901234', false)).toBe('12345678901234+');
  // The text was full, so the press added no 0: the last one belongs to the number and stays, and
  // the plus finds no room.
  expect(holdZero('123456789012340', false)).toBe('123456789012340');
});

test('three typed digits find contacts, a whole number none', () => {
  const rows = ['9811122233', '9811100000', '9700010001', '9811177777', '9811188888'].map((digits) => ({
    key: digits,
    name: digits,
    number: digits,
    phone: digits,
    digits,
  }));
  const find = (text: string) => suggestContacts(text, rows).map(({ digits }) => digits);
  expect(find('81')).toEqual([]);
  // Four of the numbers contain 811, but no more than three are suggested, in the order of the
  // rows.
  expect(find('811')).toEqual(['9811122233', '9811100000', '9811177777']);
  expect(find('+919811122233')).toEqual([]);
});

test.each([
  ['Redmi', 'Record calls automatically'],
  ['realme', 'Auto-record → Unknown numbers'],
  ['HMD Global', 'Numbers not in your contacts'],
  ['', 'turn on auto recording'],
])('a phone of %j finds its recorder', (brand, words) => {
  expect(recorderSteps(brand)).toContain(words);
});
