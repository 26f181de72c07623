import { readNumber } from '#app/foundation/ui/boxes/number-input.tsx';

/** How many points an order may be paid with: `capPct` percent of its total at most. Each takes a rupee off. */
export function maxRedemption(points: number, total: number, capPct: number): number {
  return Math.max(0, Math.min(points, Math.floor((total * capPct) / 100)));
}

/** What of the typed points counts. */
export function redemptionOf(typed: string, max: number): number {
  return Math.max(0, Math.min(max, readNumber(typed) ?? 0));
}
