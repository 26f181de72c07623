import type { ClubbingSide, ClubbingVendorRates, TierRates } from '#app/catalog/rate-calculator/records.ts';

const TIER_STEP = 1000;

/** The quantity tier that a typed quantity stands for: the nearest full thousand, 1000 at least. */
export function tierFor(quantity: number): string {
  return String(Math.max(TIER_STEP, TIER_STEP * Math.round(quantity / TIER_STEP)));
}

/** The tiers of one side of a size, from the smallest quantity up. */
export function tiersOf(card: ClubbingVendorRates, size: string, side: ClubbingSide): [tier: string, rate?: number][] {
  return Object.entries(card.rates[size]?.[side] ?? {}).sort(([one], [other]) => Number(one) - Number(other));
}

/** Without a rate the tier keeps its row on the screen, but JSON leaves it out of what is saved. */
export function withTier(
  card: ClubbingVendorRates,
  size: string,
  side: ClubbingSide,
  tier: string,
  rate: number | undefined,
): ClubbingVendorRates {
  return withTiers(card, size, side, { ...card.rates[size]?.[side], [tier]: rate });
}

export function withoutTier(
  card: ClubbingVendorRates,
  size: string,
  side: ClubbingSide,
  tier: string,
): ClubbingVendorRates {
  const { [tier]: _, ...others } = card.rates[size]?.[side] ?? {};
  return withTiers(card, size, side, others);
}

function withTiers(card: ClubbingVendorRates, size: string, side: ClubbingSide, tiers: TierRates): ClubbingVendorRates {
  return { ...card, rates: { ...card.rates, [size]: { ...card.rates[size], [side]: tiers } } };
}
