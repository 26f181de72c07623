/*
 * Pins down the calculator's pure helpers with fixed inputs and results: pieces cut from a sheet,
 * multipliers, commissions, labels and the papers on offer.
 */
import { expect, test } from 'vitest';
import { cutsPerSheet } from './calc-products.ts';
import {
  bagSizeLabel,
  commissionFor,
  formatRupees,
  laminationLabel,
  multiplierForCost,
  multiplierSlabText,
  paperLabel,
} from './formulas.ts';
import type { MultiplierSlabs } from './records.ts';
import { paperOptionsOf } from './reverse/paper-options.ts';

test.each([
  ['1925', 'visiting', 40],
  ['1823', 'visiting', 32],
  ['1925', 'file', 2],
  ['1823', 'env11x17', 1],
  ['1925', 'env11x17', 4],
  ['1520', 'A4', 4],
])('a sheet of %s yields pieces of %s', (parent, size, cuts) => {
  expect(cutsPerSheet(parent, size)).toBe(cuts);
});

test('the first slab above the cost gives the multiplier, in the stored order', () => {
  const slabs: MultiplierSlabs = {
    multiplierSlabs: [
      [500, 3],
      ['1000', '2.5'],
    ],
    multiplierAbove: '2',
  };
  // A limit is outside its own slab: 499.99 gets 3, while 500 moves on to 2.5. At 1000 no limit is
  // higher, so multiplierAbove applies. Values stored as text come out as numbers.
  expect([499.99, 500, 999, 1000].map((cost) => multiplierForCost(cost, slabs))).toEqual([3, 2.5, 2.5, 2]);
  expect(multiplierSlabText(slabs)).toBe('Under 500=×3 · 500-1000=×2.5 · 1000+=×2');

  const unsorted: MultiplierSlabs = {
    multiplierSlabs: [
      [1000, 2.5],
      [500, 3],
    ],
  };
  // The search stops at the first stored limit above 400, which is 1000, although 500 is closer.
  expect(multiplierForCost(400, unsorted)).toBe(2.5);
  expect(multiplierSlabText(unsorted)).toMatch(/ · 500\+=×$/);

  expect([multiplierForCost(400, undefined), multiplierSlabText({})]).toEqual([0, '']);
});

test('a commission is a quarter of the profit, and 2% of the price more for agents at home', () => {
  // A profit of 200 gives 200 / 4 = 50; at home 2% of 1200 adds 24, which makes 74.
  expect([commissionFor(1200, 1000, 'office'), commissionFor(1200, 1000, 'wfh')]).toEqual([50, 74]);
  // A loss counts as no profit and takes nothing off, so the share of the price remains: 0.02 ×
  // 900 = 18.
  expect([commissionFor(900, 1000, 'office'), commissionFor(900, 1000, 'wfh')]).toEqual([0, 18]);
});

test.each([
  [formatRupees(1234567.891), '₹12,34,567.89'],
  [formatRupees(-12.5), '₹-12.50'],
  [paperLabel('map100'), '100 GSM Maplitho'],
  [paperLabel('BOND70'), '70 GSM Bond'],
  [paperLabel('ART130'), '130 GSM Art'],
  [paperLabel('kraft120.5'), '120.5 GSM Kraft'],
  [paperLabel('ivory'), 'ivory'],
  [paperLabel('1823-map100'), '1823-map100'],
  [laminationLabel('matt-double'), 'Matt Double'],
  [laminationLabel('none'), 'None'],
  [laminationLabel(''), 'None'],
  [bagSizeLabel('12 x 15'), '12×15"'],
  [bagSizeLabel('7.5X4'), '7.5×4"'],
  [bagSizeLabel('large'), 'large'],
])('writes %s', (written, expected) => {
  expect(written).toBe(expected);
});

test('the papers on offer are those with a rate, or four usual ones without rates', () => {
  // Both map100 keys differ only before the hyphen, so they make one option.
  const paper = { '1823-map100': 1, '1925-map100': 2, '1823-art130': 3 };
  expect(paperOptionsOf({ paper })).toEqual([
    { value: 'map100', label: '100 GSM Maplitho' },
    { value: 'art130', label: '130 GSM Art' },
  ]);
  // An empty set of rates offers nothing; the usual four stand in only when there is no record.
  expect(paperOptionsOf({ paper: {} })).toEqual([]);
  expect(paperOptionsOf(null).map(({ value }) => value)).toEqual(['bond70', 'bond80', 'map90', 'map100']);
});
