/*
 * Checks that different spellings of one Indian number come down to the same ten digits, and that
 * chat links are built from them.
 */
import { expect, test } from 'vitest';
import { lastTenDigits, normalizePhone, whatsAppLink } from './phones.ts';

// Prefixes are taken off repeatedly, so 0919820012345 loses first 0 and then 91. In 91234567890
// only nine digits follow 91 and they begin with 2, so 91 stays and the eleventh digit is cut.
test.each([
  ['+91 98200 12345', '9820012345'],
  ['09820012345', '9820012345'],
  ['919820012345', '9820012345'],
  ['0919820012345', '9820012345'],
  ['0091 98200 12345', '9820012345'],
  // Ten digits that begin with 91 are a whole number.
  ['9198200123', '9198200123'],
  ['91234567890', '9123456789'],
  ['91982001234', '982001234'],
  ['912234567890', '2234567890'],
  ['98200', '98200'],
  ['98200123456', '9820012345'],
])('%s is cleaned to %s', (typed, expected) => {
  expect(normalizePhone(typed)).toBe(expected);
});

test('the same person under two spellings', () => {
  expect(lastTenDigits('+91-98200-12345')).toBe(lastTenDigits('098200 12345'));
});

test('a chat link always has the country code, and needs a whole number', () => {
  expect(whatsAppLink('098200 12345')).toBe('https://wa.me/919820012345');
  expect(whatsAppLink('9820012345', 'Paid & sent?')).toBe('https://wa.me/919820012345?text=Paid%20%26%20sent%3F');
  expect(whatsAppLink('982001234')).toBeNull();
});
