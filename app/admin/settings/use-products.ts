import { type OrderProduct, readProducts } from '#app/business/products/products.ts';
import type { Product } from '#app/business/products/records.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';

type Catalogue = Product[] | { items?: Product[]; data?: Product[] };

const readCatalogue = (body: Catalogue): OrderProduct[] =>
  readProducts(Array.isArray(body) ? body : (body.items ?? body.data ?? []));

/** The products that offers and minimum quantities are for. */
export function useProducts() {
  const load = useServiceData<Catalogue, OrderProduct[]>('/products?limit=500', {
    accept: readCatalogue,
    on401: 'refuse',
  });
  const find = (id: string) => load.data?.find((product) => product.id === id);
  return {
    load,
    options: (load.data ?? []).map(({ id, name, sku }) => ({ value: id, label: `${name} (${sku})` })),
    find,
    /** The id itself for a product that isn't in the catalogue. */
    nameOf: (id: string) => find(id)?.name || id,
  };
}

export type SettingsProducts = ReturnType<typeof useProducts>;
