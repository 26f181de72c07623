/*
 * Loads the catalogue through `readProducts`, so a screen gets order products instead of the
 * records as sent, and passes that same load to `useNoneYet` before returning it.
 */
import type { RequestOptions } from '#app/foundation/service/request.ts';
import { useNoneYet } from '#app/foundation/service/use-none-yet.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { type OrderProduct, readProducts } from './products.ts';
import type { Product } from './records.ts';

/** The catalogue for a screen that picks products from it. */
export function useProducts(options: { enabled?: boolean; on401?: RequestOptions['on401'] } = {}) {
  const products = useServiceData<Product[], OrderProduct[]>('/products', { ...options, accept: readProducts });
  useNoneYet(products);
  return products;
}
