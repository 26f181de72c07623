/*
 * Checks how a line's weight is worked out, how it gives way to a typed one, and how the weights
 * add up.
 */
import { expect, test } from 'vitest';
import { lineWeightKg, newLine, totalWeightKg, updateCalculatorLine } from './calculator-line.ts';

const CARD = { id: 'card', weightPerUnitGrams: 250 };
const KIT = { id: 'kit', weightPerUnitGrams: null };

// Weights round to whole grams: 0.5 g × 3 is 1.5 g, which becomes 2 g or "0.002".
test.each([
  [250, 4, '1'],
  [250, 3, '0.75'],
  [0.5, 3, '0.002'],
  [12.5, 100, '1.25'],
  // Computed as 100.49999999999999 g.
  [1.005, 100, '0.101'],
  [250, 0, ''],
  [0, 4, ''],
  [-1, 4, ''],
  [null, 4, ''],
])('%s g × %s weigh "%s" kg', (weightPerUnitGrams, quantity, weight) => {
  expect(lineWeightKg({ id: 'card', weightPerUnitGrams }, quantity)).toBe(weight);
});

test('a weight follows product and quantity until somebody types one', () => {
  // Each step below builds on the line left by the one before, so their order matters.
  let line = newLine(1);
  const change = (part: Partial<typeof line>) => {
    line = updateCalculatorLine(line, part, [CARD, KIT]);
    return line.weightKg;
  };
  expect(change({ productId: 'card' })).toBe('0.25');
  expect(change({ quantity: 4 })).toBe('1');
  change({ weightKg: '1.2', weightEdited: true });
  expect(change({ quantity: 8 })).toBe('1.2');
  // Another product drops what was typed for the last one.
  expect(change({ productId: 'kit' })).toBe('');
  // The quantity of 8 outlived both changes of product: 250 g × 8 is 2 kg.
  expect(change({ productId: 'card' })).toBe('2');
});

test('the total counts what is written, with or without a product', () => {
  const weights = ['0.1', '0.2', '', '-', '1,000'];
  expect(totalWeightKg(weights.map((weightKg, id) => ({ ...newLine(id), weightKg })))).toBe(1000.3);
});
