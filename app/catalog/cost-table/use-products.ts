import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import type { CostTableProduct } from './records.ts';

const NONE: CostTableProduct[] = [];

export const PRODUCTS_PATH = '/cost-table/products';

export const withSlabLists = (body: CostTableProduct[]): CostTableProduct[] =>
  asList(body).map((product) => ({
    ...product,
    costSlabs: product.costSlabs ?? [],
    rateSlabs: product.rateSlabs ?? [],
  }));

/** The catalogue with its cost and rate slabs. */
export function useProducts() {
  const load = useServiceData<CostTableProduct[], CostTableProduct[]>(PRODUCTS_PATH, {
    accept: withSlabLists,
  });
  return {
    ...load,
    /** In the service's order; empty until the first answer. */
    list: load.data ?? NONE,
  };
}

export type ProductsState = ReturnType<typeof useProducts>;
