import { holdsSlab } from '#app/catalog/cost-table/slab-requests.ts';
import { readProducts } from '#app/catalog/cost-table/use-products.ts';
import { LOST_WRITE_WARNING, request, settleLostWrite } from '#app/foundation/service/request.ts';
import type { PriceListKind, ProductSlabs } from './price-list.ts';

const AT_ONCE = 8;

const WAYS = {
  cost: { path: 'slabs', list: 'costSlabs', more: {}, failure: 'import failed' },
  rate: { path: 'rate-slabs', list: 'rateSlabs', more: { replaceAll: true }, failure: 'rate import failed' },
} as const;

/** Sends one request a line in the file's order, a few at a time. Gives what failed, in the order it did. */
export async function sendSlabs(
  lines: ProductSlabs[],
  kind: PriceListKind,
  onProgress: (done: number) => void,
): Promise<string[]> {
  const { path, list, more, failure } = WAYS[kind];
  const errors: string[] = [];
  const unanswered: ProductSlabs[] = [];
  let done = 0;
  // All senders take from the same line of waiting products.
  const waiting = lines.values();
  const sendInTurn = async () => {
    for (const line of waiting) {
      const { productId, code, slabs } = line;
      const address = `/cost-table/products/${encodeURIComponent(productId)}/${path}/bulk`;
      const answer = await request(address, { json: { slabs, ...more } });
      if (!answer.ok && answer.isLost) unanswered.push(line);
      else if (!answer.ok) errors.push(`${code}: ${failure}`);
      done += 1;
      onProgress(done);
    }
  };
  await Promise.all(Array.from({ length: AT_ONCE }, sendInTurn));

  // Where no answer came, the products tell what was done.
  const products = unanswered.length > 0 ? await readProducts() : undefined;
  if (products) settleLostWrite();
  for (const { productId, code, slabs } of unanswered) {
    const stored: readonly object[] = products?.find(({ id }) => id === productId)?.[list] ?? [];
    const isDone = slabs.every((slab) => holdsSlab(stored, slab));
    if (!isDone) errors.push(`${code}: ${products ? failure : LOST_WRITE_WARNING}`);
  }
  return errors;
}
