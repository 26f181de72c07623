import type { OrderProduct } from '#app/business/products/products.ts';

/** The products whose code and name hold a typed text. The chosen one is always among them. */
export function offeredProducts(
  products: readonly OrderProduct[],
  { productSearch, productId }: { productSearch: string; productId: string },
): readonly OrderProduct[] {
  const wanted = productSearch.trim().toLowerCase();
  if (!wanted) return products;
  return products.filter(({ id, sku, name }) => id === productId || `${sku} ${name}`.toLowerCase().includes(wanted));
}

/** "[VC3.5X2-300GSM-SS] Visiting Card | 3.5x2 | 300 GSM | Art Matt" */
export function offeredText({ sku, name, sizeInches, gsm, paperType }: OrderProduct): string {
  return [`[${sku}] ${name}`, sizeInches, gsm ? `${gsm} GSM` : '', paperType].filter(Boolean).join(' | ');
}
