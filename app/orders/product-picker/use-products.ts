import type { Product } from '#app/catalog/products/records.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { type OrderProduct, readProducts } from './products.ts';

/** The catalogue for a screen that picks products from it. */
export function useProducts() {
  return useServiceData<Product[], OrderProduct[]>('/products', { accept: readProducts });
}
