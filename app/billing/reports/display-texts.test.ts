/*
 * Checks how report keys and values become text, mostly through a table of function, input and
 * expected output.
 */
import { expect, test } from 'vitest';
import {
  extraFields,
  reportCount,
  reportDate,
  reportFieldLabel,
  reportMoney,
  reportValueText,
} from './display-texts.ts';

// "constructor" is there because every plain object inherits that name: a lookup without the
// own-key check would find a function instead of a label.
test.each([
  [reportFieldLabel, 'customer', 'Customer'],
  [reportFieldLabel, 'leadSource', 'Lead Source'],
  [reportFieldLabel, 'gstNumber', 'GST number'],
  [reportFieldLabel, 'constructor', 'Constructor'],
  [reportValueText, 'IN_PRODUCTION', 'In production'],
  [reportValueText, 'A', 'A'],
  [reportValueText, 'QV-2148', 'QV-2148'],
  [reportValueText, 0, '0'],
  [reportMoney, 1500, '₹1,500'],
  [reportMoney, 1500.5, '₹1,500.50'],
  [reportMoney, '1500.5', '1500.5'],
  [reportMoney, null, ''],
  [reportDate, '2026-03-07', '07 Mar 2026'],
  [reportDate, '2026-03-07T18:30:00Z', '2026-03-07T18:30:00Z'],
  [reportDate, '2026-13-45', '2026-13-45'],
  [reportCount, 150000, '1,50,000'],
  [reportCount, '5 kg', '5 kg'],
] as const)('%o writes %o as %o', (write, value, text) => {
  expect(write(value as never)).toBe(text);
});

test('what a card has no place for stands in one line, also a 0', () => {
  // `vendor` is placed already, `notes` and `agent` are empty, so two parts remain; a plain
  // truthiness check would lose the 0 as well.
  const row = { vendor: 'Om', leadSource: 'WALK_IN', notes: '', agent: null, returns: 0 };
  expect(extraFields(row, ['vendor'])).toBe('Lead Source: Walk in · Returns: 0');
});
