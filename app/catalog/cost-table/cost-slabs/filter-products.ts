import type { CostTableProduct } from '#app/catalog/cost-table/records.ts';

/** The products whose code, name or category holds the text as typed, in any letter case. */
export function filterProducts(products: CostTableProduct[], search: string): CostTableProduct[] {
  const wanted = search.toLowerCase();
  if (!wanted) return products;
  return products.filter(({ sku, name, category }) =>
    [sku, name, category?.name ?? ''].some((text) => text.toLowerCase().includes(wanted)),
  );
}
