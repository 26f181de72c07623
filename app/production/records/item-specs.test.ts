/*
 * Pins how a production line is split into size, GSM and sides, and that an item's own fields win
 * over it.
 */
import { expect, test } from 'vitest';
import { parseProductionNotes, resolveItemSpecs } from './item-specs.ts';

// Only the size keeps its blanks: "3.5 x 2" stays whole, while "300 matt" ends at 300. "Cutsize"
// counts as well, since the pattern may match inside a word.
test.each([
  ['Size: 12x18, GSM: 300, Paper: Art Matt, Sides: DOUBLE_SIDE', '12x18', '300', 'DOUBLE_SIDE'],
  ['sides: DOUBLE_SIDE, gsm: 300 matt, size: 3.5 x 2', '3.5 x 2', '300', 'DOUBLE_SIDE'],
  ['Cutsize 9 x 4\nGSM :: 80\nSides SINGLE_SIDE', '9 x 4', '80', 'SINGLE_SIDE'],
  ['Size: 4x5, GSM: 0, Sides: ', '4x5', '0', ''],
  ['Size: , GSM: , Sides: BOTH', '', '', 'BOTH'],
  ['As last time', '', '', ''],
  [null, '', '', ''],
])('the production line %j', (notes, size, gsm, sides) => {
  expect(parseProductionNotes(notes)).toEqual({ size, gsm, sides });
});

test('what an item says of itself wins over its production line', () => {
  const productionNotes = 'Size: 4x5, GSM: 300, Sides: DOUBLE_SIDE';
  const item = { size: '', gsm: '250', sides: '', productionNotes };
  expect(resolveItemSpecs(item)).toEqual({ size: '4x5', gsm: '250', sides: 'Double' });
  expect(resolveItemSpecs({ ...item, sides: 'SINGLE_SIDE' }).sides).toBe('Single');
  expect(resolveItemSpecs({ ...item, sides: 'Folded' }).sides).toBe('Folded');
});
