/*
 * Checks the path that asks for rates and the reading of the quotes that come back.
 */
import { expect, test } from 'vitest';
import { pickupAt, ratesPath, readRates } from './courier-rates.ts';

const SHOP = { id: '7', name: 'Shop & Store', location: 'SHOP', pincode: '400001', source: 'bigship' };
const BOX = { noOfBoxes: 2, length: 20, breadth: 15, height: 10, weight: 1.5 };

test('couriers are asked about the parcel', () => {
  const parcel = { pickup: pickupAt(SHOP), weightKg: 1.2, packageBoxes: [BOX], itemIds: ['a', 'b'], carrier: 'fship' };
  // The host only makes the relative path parseable. The pairs are compared decoded and in order,
  // so moving a parameter in `ratesPath` fails here.
  expect([...new URL(ratesPath('order-1', parcel), 'http://service').searchParams]).toEqual([
    ['warehouseId', '7'],
    ['pickupName', 'Shop & Store'],
    ['pickupLocation', 'SHOP'],
    ['pickupPincode', '400001'],
    ['weightKg', '1.2'],
    ['packageBoxes', JSON.stringify([BOX])],
    ['itemIds', 'a,b'],
    ['carrier', 'fship'],
  ]);
  // A negative weight, no items and an empty carrier each drop their parameter. The slash in the
  // id is escaped, or it would split the path.
  const unknown = { pickup: {}, weightKg: -1, itemIds: [], carrier: '' };
  expect(ratesPath('a/b', unknown)).toBe('/dispatch/rates/a%2Fb');
});

test('a quote without an amount is none, and the others can be sent back as they came', () => {
  const quote = {
    rateId: 'bs-1',
    carrierName: 'Delhivery',
    amount: '80' as unknown as number,
    estimatedDays: 4,
    zone: 'C',
  };
  // The null amount drops the first quote. In the second, "80" becomes the number 80, while
  // `original` keeps the text and the extra `zone`.
  const { rates } = readRates({ rates: [{ ...quote, amount: null as unknown as number }, quote] });
  expect(rates).toMatchObject([{ rateId: 'bs-1', amount: 80, original: quote }]);
});
