/*
 * Checks how typed rows become boxes: which counts and sizes are accepted, what they weigh
 * together, and the box that stands in before any is typed.
 */
import { expect, test } from 'vitest';
import { boxesInUse, normalizePackageBoxes, totalBoxWeight } from './package-boxes.ts';

const row = { noOfBoxes: '1', length: '20', breadth: '15', height: '10', weight: '1.5' };

test.each([
  ['2.9', 2],
  ['', 1],
  ['0', 1],
  ['-2', 1],
])('"%s" boxes are %i', (noOfBoxes, count) => {
  expect(normalizePackageBoxes([{ ...row, noOfBoxes }])[0]?.noOfBoxes).toBe(count);
});

test('a row without a size is no box', () => {
  const rows = [
    { ...row, length: '' },
    { ...row, weight: '-1' },
    { ...row, noOfBoxes: '3' },
  ];
  // Only the last row is left, and its count multiplies its weight: 3 × 1.5 = 4.5.
  expect(normalizePackageBoxes(rows)).toHaveLength(1);
  expect(totalBoxWeight(rows)).toBe(4.5);
});

test('before any is typed, one box holds everything', () => {
  // 0.02 is raised to 0.1 before it is written with two decimals.
  expect(boxesInUse([], 0.02)[0]?.weight).toBe('0.10');
  expect(boxesInUse([], 2.5)[0]?.weight).toBe('2.50');
});
