import { request } from '#app/foundation/service/request.ts';
import type { PriceListKind, ProductSlabs } from './price-list.ts';

const AT_ONCE = 8;

const WAYS = {
  cost: { path: 'slabs', more: {}, failure: 'import failed' },
  rate: { path: 'rate-slabs', more: { replaceAll: true }, failure: 'rate import failed' },
} as const;

/** Sends one request a line in the file's order, a few at a time. Gives what failed, in the order it did. */
export async function sendSlabs(
  lines: ProductSlabs[],
  kind: PriceListKind,
  onProgress: (done: number) => void,
): Promise<string[]> {
  const { path, more, failure } = WAYS[kind];
  const errors: string[] = [];
  let done = 0;
  // All senders take from the same line of waiting products.
  const waiting = lines.values();
  const sendInTurn = async () => {
    for (const { productId, code, slabs } of waiting) {
      const address = `/cost-table/products/${encodeURIComponent(productId)}/${path}/bulk`;
      const answer = await request(address, { json: { slabs, ...more } });
      if (!answer.ok) errors.push(`${code}: ${failure}`);
      done += 1;
      onProgress(done);
    }
  };
  await Promise.all(Array.from({ length: AT_ONCE }, sendInTurn));
  return errors;
}
