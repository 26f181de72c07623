/*
 * Checks which warehouses a carrier is offered, in what order they stand, and how the platform of
 * a quote is found.
 */
import { expect, test } from 'vitest';
import { type PickupWarehouse, pickupWarehousesForCarrier, rateProvider, sortPickupWarehouses } from './carriers.ts';

const warehouse = (name: string, source: string): PickupWarehouse => ({
  id: name,
  name,
  source,
  location: name,
  pincode: '400001',
});
const SHOP = warehouse('Shop', 'bigship');
const DEPOT = warehouse('Fship Depot', 'fship');
const MAIN = warehouse('Tavo Main', 'bigship');

// Fship freight without a depot of its own gets an empty list, while Bigship falls back to all
// that are listed. "compare" isn't a single platform, so nothing is filtered, even with "fship"
// active.
test.each<[carrier: string, active: string, listed: PickupWarehouse[], expected: PickupWarehouse[]]>([
  ['fship-b2b', '', [SHOP], []],
  ['bigship', '', [DEPOT], [DEPOT]],
  ['bigship', '', [DEPOT, SHOP], [SHOP]],
  ['', 'fship', [SHOP, DEPOT], [DEPOT]],
  ['compare', 'fship', [SHOP, DEPOT], [SHOP, DEPOT]],
])('carrier "%s" with "%s" active', (carrier, active, listed, expected) => {
  expect(pickupWarehousesForCarrier(listed, carrier, active)).toEqual(expected);
});

test('the main warehouse comes first, unless it is a depot of the other platform', () => {
  const foreign = warehouse('TAVO depot', 'fship');
  // "TAVO depot" matches by name, but its source rules it out. The two that aren't main keep the
  // order they came in.
  expect(sortPickupWarehouses([foreign, SHOP, MAIN])).toEqual([MAIN, foreign, SHOP]);
});

// A known provider wins over the id, as "shiprocket" does over "fs-1". "BIGSHIP" in capitals isn't
// a known key, so there the beginning "bs:" decides.
test.each([
  [{ rateId: 'fs-1', provider: 'shiprocket' }, 'shiprocket'],
  [{ rateId: 'bs:1', provider: 'BIGSHIP' }, 'bigship'],
  [{ rateId: 'fsb-1' }, 'fship'],
  [{ rateId: 'x-1' }, undefined],
])('%o comes from %s', (rate, provider) => {
  expect(rateProvider(rate)).toBe(provider);
});
