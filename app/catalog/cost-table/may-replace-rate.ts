import { formatNumber } from '#app/foundation/text/money.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/message-box.ts';
import { formatAmount } from './amounts.ts';
import { findCoveringSlab } from './covering-slab.ts';
import type { TypedRateSlab } from './slab-requests.ts';
import { readProducts } from './use-products.ts';

/** Asks before a new sale rate holds in the place of one that somebody else has set since the product was read. */
export async function mayReplaceRate(
  productId: string,
  { minQuantity, rateAmount }: Pick<TypedRateSlab, 'minQuantity' | 'rateAmount'>,
): Promise<boolean> {
  const products = await readProducts();
  if (!products) {
    showMessage("The product's present rates could not be read, so this one was not saved. Please try again.");
    return false;
  }
  const product = products.find(({ id }) => id === productId);
  const present = findCoveringSlab(product?.rateSlabs, minQuantity ?? 0);
  if (!present || present.rateAmount === rateAmount) return true;
  const rate = `${formatAmount(present.rateAmount)} from ${formatNumber(present.minQuantity)}`;
  return askQuestion(
    `${product?.sku} has a sale rate by now: ${rate}. Yours would hold instead, from ${formatNumber(minQuantity ?? 0)} on.`,
    { title: 'There is a rate already', yes: 'Replace' },
  );
}
