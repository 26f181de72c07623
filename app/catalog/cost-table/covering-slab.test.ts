/*
 * Checks which slab is picked at the ends of a range, in overlaps and gaps, and without a list.
 */
import { expect, test } from 'vitest';
import { findCoveringSlab } from './covering-slab.ts';

const slab = (minQuantity: number, maxQuantity: number | null, name = '') => ({ minQuantity, maxQuantity, name });

// Each row holds a title, the slabs, the quantity and the start of the expected slab, undefined
// for none.
test.each([
  ['both ends are included', [slab(1, 999), slab(1000, null)], 1000, 1000],
  ['the highest start wins', [slab(500, null), slab(1, null)], 700, 500],
  ['between two slabs there is none', [slab(500, 999), slab(1001, null)], 1000, undefined],
  ['no list is an empty one', undefined, 1000, undefined],
])('%s', (_, slabs, quantity, start) => {
  expect(findCoveringSlab(slabs, quantity)?.minQuantity).toBe(start);
});

// All three slabs cover 600, and two start at 500, so only the name tells them apart.
test('of slabs with the same start the first listed wins', () => {
  expect(findCoveringSlab([slab(1, null), slab(500, null, 'first'), slab(500, 900, 'second')], 600)?.name).toBe(
    'first',
  );
});
