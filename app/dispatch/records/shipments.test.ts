/*
 * Pins down that the amount is found in any letter case, loses its commas, and is empty where the
 * notes hold none.
 */
import { expect, test } from 'vitest';
import { codInNotes } from './shipments.ts';

test.each([
  ['Booked by Ritu. COD: ₹750. Fragile', '750'],
  ['cod:1,250.50', '1250.50'],
  ['COD not yet known', ''],
  [null, ''],
])('the notes %j say that %j is collected', (notes, amount) => {
  expect(codInNotes(notes)).toBe(amount);
});
