import { formatNumber } from '#app/foundation/text/money.ts';
import { mayReplace } from '#app/foundation/ui/may-replace.ts';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import { formatAmount } from './amounts.ts';
import { findCoveringSlab } from './covering-slab.ts';
import type { CostTableProduct, RateSlab } from './records.ts';
import type { TypedRateSlab } from './slab-requests.ts';

/**
 * Asks before a new sale rate holds in the place of one that somebody else has set since the product was read. `latest`
 * are the products as they stand now, if they could be read, and `shown` are the rates that the product had then.
 */
export async function mayReplaceRate(
  latest: readonly CostTableProduct[] | undefined,
  productId: string,
  { minQuantity, rateAmount }: Pick<TypedRateSlab, 'minQuantity' | 'rateAmount'>,
  shown: readonly RateSlab[] = [],
): Promise<boolean> {
  if (!latest) {
    showMessage("The product's present rates could not be read, so this one was not saved. Please try again.");
    return false;
  }
  const rateIn = (slabs: readonly RateSlab[] | undefined) => {
    const slab = findCoveringSlab(slabs, minQuantity ?? 0);
    return slab ? `${formatAmount(slab.rateAmount)} from ${formatNumber(slab.minQuantity)}` : '';
  };
  const rateSlabs = latest.find(({ id }) => id === productId)?.rateSlabs;
  if (findCoveringSlab(rateSlabs, minQuantity ?? 0)?.rateAmount === rateAmount) return true;
  return mayReplace({
    shown: rateIn(shown),
    latest: rateIn(rateSlabs),
    own: `${formatAmount(rateAmount)} from ${formatNumber(minQuantity ?? 0)}`,
  });
}
