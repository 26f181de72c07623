import { expect, test } from 'vitest';
import { phoneMaker } from './phone-makers.ts';

test.each([
  ['Redmi', 'Xiaomi / Redmi / POCO'],
  ['POCO', 'Xiaomi / Redmi / POCO'],
  ['iQOO', 'Vivo / iQOO'],
  ['realme', 'Realme'],
  ['OPPO', 'Oppo'],
  ['Samsung', 'Your phone'],
  [undefined, 'Your phone'],
])('a phone of the brand %s gets the steps for: %s', (brand, name) => {
  expect(phoneMaker(brand).name).toBe(name);
});
