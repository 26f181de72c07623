/*
 * Compares cleaned texts with what a reader sees, in escapes where a character is invisible.
 * Joiners that shape a letter or picture must survive, while stray ones go.
 */
import { expect, test } from 'vitest';
import { cleanText, onlyDigits, plainDigits } from './clean-text.ts';

test.each([
  ['\u200e27AAAAA0000A1Z5\u200b', '27AAAAA0000A1Z5'],
  ['\ufeffSR\u200d-10\u00ad42', 'SR-1042'],
  ['₹\u00a01,250\u202f000', '₹ 1,250 000'],
  ['\u202a+91\u00a098200\u2009 12345\u202c', '+91 98200  12345'],
  ['a\tb\r\nc\u2028d', 'a\tb\r\nc\nd'],
  // Both are visible: the half form of a letter, and a family.
  ['दर्\u200dया, क्\u200cष', 'दर्\u200dया, क्\u200cष'],
  ['👩🏽\u200d🔧 ❤️', '👩🏽\u200d🔧 ❤️'],
])('%j reads %j', (text, expected) => {
  expect(cleanText(text)).toBe(expected);
});

test('digits of other keyboards count', () => {
  // NFKC turns the full-width ５ into 5; the Devanagari ५ becomes 5 by its distance from U+0966.
  expect(plainDigits('−५,०००.５０')).toBe('-5,000.50');
  expect(onlyDigits('पिन ४११००１')).toBe('411001');
});
