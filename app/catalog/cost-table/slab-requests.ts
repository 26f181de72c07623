import { type Answer, request, settleLostWrite } from '#app/foundation/service/request.ts';
import type { CostTableProduct, ProductCostSlab, RateSlab } from './records.ts';
import { readProducts } from './use-products.ts';

/** A slab as it was typed: null is an empty box. */
type Typed<Slab, Name extends keyof Slab> = { [Key in Name]: Slab[Key] | null };

type TypedCostSlab = Typed<ProductCostSlab, 'minQuantity' | 'maxQuantity' | 'unitPrice' | 'setupCost'>;

export type TypedRateSlab = Typed<RateSlab, 'minQuantity' | 'maxQuantity' | 'rateAmount'>;

/** A slab that is refused though the service has it just so was stored before, by a try whose answer got lost. */
export async function sendCostSlab(productId: string, slab: TypedCostSlab): Promise<Answer<unknown>> {
  const wasDone = () => isStored(productId, ({ costSlabs }) => holdsSlab(costSlabs, slab));
  const answer = await request('/cost-table/slabs', { json: { productId, ...slab }, wasDone });
  if (answer.ok || answer.status === null || !(await wasDone())) return answer;
  settleLostWrite();
  return { ok: true, status: answer.status, body: null };
}

/** Takes the place of what was the sale rate from that quantity on; the product's other rates stay. */
export function sendRateSlab(productId: string, slab: TypedRateSlab): Promise<Answer<unknown>> {
  return request(`/cost-table/products/${encodeURIComponent(productId)}/rate-slabs/bulk`, {
    json: { slabs: [slab] },
    wasDone: () => isStored(productId, ({ rateSlabs }) => holdsSlab(rateSlabs, slab)),
  });
}

/** Judges a write without an answer by what the product holds now. False also when that can't be read. */
export async function isStored(productId: string, test: (product: CostTableProduct) => boolean): Promise<boolean> {
  const product = (await readProducts())?.find(({ id }) => id === productId);
  return product !== undefined && test(product);
}

/** Whether one of the slabs has these figures. An empty limit or setup cost may come back as 0. */
export function holdsSlab<Slab extends object>(
  slabs: readonly Slab[],
  figures: { [Name in keyof Slab]?: Slab[Name] | null },
): boolean {
  const names = Object.keys(figures) as (keyof Slab)[];
  return slabs.some((slab) => names.every((name) => (slab[name] || 0) === (figures[name] || 0)));
}
