import type { QuantityRange } from './records.ts';

/** The slab that holds for a quantity: of several the one that starts highest, then the one listed first. */
export function findCoveringSlab<Slab extends QuantityRange>(
  slabs: readonly Slab[] | null | undefined,
  quantity: number,
): Slab | undefined {
  let covering: Slab | undefined;
  for (const slab of slabs ?? []) {
    const { minQuantity, maxQuantity } = slab;
    if (minQuantity > quantity || (maxQuantity ?? Number.POSITIVE_INFINITY) < quantity) continue;
    if (!covering || minQuantity > covering.minQuantity) covering = slab;
  }
  return covering;
}
