import { request } from '#app/foundation/service/request.ts';

/** A slab as it was typed: null is an empty box. */
type Typed<Name extends string> = Record<Name, number | null>;

export function sendCostSlab(
  productId: string,
  slab: Typed<'minQuantity' | 'maxQuantity' | 'unitPrice' | 'setupCost'>,
) {
  return request('/cost-table/slabs', { json: { productId, ...slab } });
}

/** Takes the place of what was the sale rate from that quantity on; the product's other rates stay. */
export function sendRateSlab(productId: string, slab: Typed<'minQuantity' | 'maxQuantity' | 'rateAmount'>) {
  return request(`/cost-table/products/${encodeURIComponent(productId)}/rate-slabs/bulk`, { json: { slabs: [slab] } });
}
