/*
 * Ties the layout of the Rates tab to the shape of the master rates, and checks the path helpers
 * that read and write them. A mistyped path would otherwise show up only as an empty box.
 */
import { expect, test } from 'vitest';
import { sampleMasterRates } from '#sandbox/catalog/master-rates.ts';
import { rateAtPath, setRateAtPath } from './rate-path.ts';
import { RATE_SECTIONS } from './rate-sections.ts';

test('every field of the Rates tab leads to a rate of the record, each to its own', () => {
  const items = RATE_SECTIONS.flatMap(({ cards }) => cards.flatMap((card) => card.items));
  const fields = items.flatMap((item) => ('field' in item ? [item.field] : []));
  const maps = items.flatMap((item) => ('map' in item ? [item.map] : []));
  const rates = sampleMasterRates();
  // Comparing the filtered list with an empty one makes a failure name the wrong paths.
  expect(fields.filter((path) => typeof rateAtPath(rates, path) !== 'number')).toEqual([]);
  expect(maps.filter((path) => typeof rateAtPath(rates, path) !== 'object')).toEqual([]);
  // A set drops duplicates, so the sizes differ as soon as two items share a path.
  expect(new Set([...fields, ...maps]).size).toBe(fields.length + maps.length);
});

test('a rate is written at its path, through missing groups, and nothing else changes', () => {
  const rates = { plate: 350, printing: { '4color': { first1k: 1400, nextK: 500 } }, unknown: ['kept'] };
  expect(setRateAtPath(rates, 'printing.4color.first1k', 1500)).toEqual({
    ...rates,
    printing: { '4color': { first1k: 1500, nextK: 500 } },
  });
  expect(setRateAtPath(rates, 'pen.multiplier', 2)).toEqual({ ...rates, pen: { multiplier: 2 } });
  // The write must return a copy: the nested group that was passed in still has its 1400.
  expect(rates.printing['4color'].first1k).toBe(1400);
});
