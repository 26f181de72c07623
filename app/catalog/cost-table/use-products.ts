import { readProduct } from '#app/business/products/read-catalogue.ts';
import { readAmount, readPlain, readRecords } from '#app/foundation/service/read-fields.ts';
import { request } from '#app/foundation/service/request.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import type { CostTableProduct } from './records.ts';

const NONE: CostTableProduct[] = [];

export const PRODUCTS_PATH = '/cost-table/products';

/** Amounts may come as decimal text. They are compared, and sent again, as numbers. */
const asNumber = <Value>(amount: Value) => readAmount(amount) ?? amount;

export const withSlabLists = (body: CostTableProduct[]): CostTableProduct[] =>
  asList(body).map((product) => ({
    ...readProduct(product),
    costSlabs: readRecords(product.costSlabs).map((slab) =>
      readPlain(slab, { unitPrice: asNumber, setupCost: asNumber }),
    ),
    rateSlabs: readRecords(product.rateSlabs).map((slab) => readPlain(slab, { rateAmount: asNumber })),
  }));

/** The products as they stand now, for who judges a write by them. Undefined when they can't be read. */
export async function readProducts(): Promise<CostTableProduct[] | undefined> {
  const answer = await request<CostTableProduct[]>(PRODUCTS_PATH);
  return answer.ok && Array.isArray(answer.body) ? withSlabLists(answer.body) : undefined;
}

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
