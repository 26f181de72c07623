import type { FailedAnswer } from '#app/foundation/service/request.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { sendValue } from '#app/foundation/ui/forms/send-value.ts';
import { formatAmount } from './amounts.ts';
import { findCoveringSlab } from './covering-slab.ts';
import type { CostTableProduct, RateSlab } from './records.ts';
import type { TypedRateSlab } from './slab-requests.ts';

/**
 * Sends what gives a product a sale rate from a quantity on. Where somebody else has set one there since, it asks first,
 * and gives null when that stays. `product` is as it was on the screen, and `read` gives all as they stand now.
 */
export function sendWithRate<Sent>(
  read: () => Promise<{ data?: CostTableProduct[] }>,
  product: Pick<CostTableProduct, 'id' | 'rateSlabs'>,
  { minQuantity, rateAmount }: Pick<TypedRateSlab, 'minQuantity' | 'rateAmount'>,
  send: () => Promise<Sent>,
): Promise<Sent | FailedAnswer | null> {
  const quantity = minQuantity ?? 0;
  const rateIn = (slabs?: readonly RateSlab[]) => findCoveringSlab(slabs, quantity)?.rateAmount ?? null;
  return sendValue({
    load: { reload: read },
    find: (latest) => rateIn(latest.find(({ id }) => id === product.id)?.rateSlabs),
    seen: [rateIn(product.rateSlabs)],
    own: rateAmount,
    inWords: (rate) => (rate === null ? '' : formatAmount(rate)),
    what: `the rate for ${formatNumber(quantity)}`,
    send,
  });
}
