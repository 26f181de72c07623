import type { CostTableProduct } from '#app/catalog/cost-table/records.ts';
import { someHolds } from '#app/foundation/text/lists.ts';

/** The products whose code, name or category holds the text as typed, in any letter case. */
export function filterProducts(products: CostTableProduct[], search: string): CostTableProduct[] {
  if (!search) return products;
  return products.filter(({ sku, name, category }) => someHolds([sku, name, category?.name], search));
}
