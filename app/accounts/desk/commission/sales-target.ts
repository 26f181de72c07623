import { formatMoneySignFirst } from '#app/foundation/text/money.ts';
import type { CommissionSheet } from './records.ts';

/** What the month's sales bring beside the commission. The service pays by it; these are the words for it. */
export const BONUS_TIERS = [
  { from: 115_000, label: '₹1L 15K → ₹1,000', reached: '₹1k (min met)' },
  { from: 200_000, label: '₹2L → ₹2,000', reached: '₹2k (₹2L met)' },
  { from: 300_000, label: '₹3L → ₹3,000', reached: '₹3k+ tier' },
] as const;

const MIN_SALES = BONUS_TIERS[0].from;

/** How an agent of each category is paid. */
export function categoryRule(category: string): string {
  if (category === 'A') return '10% (15% stickers)';
  if (category === 'B') return '10%';
  return category === 'C' ? '12% (17% stickers)' : 'Above-rate margin';
}

/** What stands under the bonus: the tier that was reached, or what is missing for the first. */
export function bonusNote(saleTotal: number): string {
  return BONUS_TIERS.findLast(({ from }) => saleTotal >= from)?.reached ?? `Need ${shortfall(saleTotal)} more`;
}

/** Said where too few sales lower the rate itself, as in two of the categories. */
export function thresholdNotice({ saleTotal, agentCategory }: Pick<CommissionSheet, 'saleTotal' | 'agentCategory'>) {
  const reduced = {
    A: 'Category A rate reduced to 7% (normal: 10%/15%)',
    B: 'Category B rate reduced to 5% (normal: 10%)',
  }[agentCategory];
  if (!reduced || saleTotal >= MIN_SALES) return null;
  return { reduced, missing: `Need ${shortfall(saleTotal)} more for full rate` };
}

function shortfall(saleTotal: number): string {
  return formatMoneySignFirst(MIN_SALES - saleTotal, 'up-to-three');
}
