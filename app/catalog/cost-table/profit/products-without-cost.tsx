/*
 * Lists the products that have no cost slabs, each with a button that leads to where one can be
 * added. The load belongs to the parent, which also reloads it.
 */
import { ProductSummary, productFacts } from '#app/catalog/cost-table/product-summary.tsx';
import type { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Panel } from './panel.tsx';
import type { ProductWithoutCost } from './records.ts';

type ProductsWithoutCostProps = {
  load: ReturnType<typeof useServiceData<ProductWithoutCost[]>>;
  /**
   * Gets the product's code, which the profit tab uses as the search text of the slab list;
   * nothing is saved here.
   */
  onAddCost: (sku: string) => void;
};

export function ProductsWithoutCost({ load, onAddCost }: ProductsWithoutCostProps) {
  // Missing data and an empty list differ. Before there is data, neither the count nor the
  // reassuring sentence shows, so a failed load can't pass for "nothing missing"; an empty list
  // gives a count of 0 and the sentence.
  return (
    <Panel title="Products With No Cost" count={load.data?.length}>
      <FailedLoad loads={{ 'the products': load }} className="m-3" />
      {load.data?.length === 0 && <p className="px-4 py-3 text-slate-500">All active products have cost slabs.</p>}
      <ul className="divide-y divide-slate-100">
        {load.data?.map(({ id, sku, name, category, gsm, sizeInches, sides }) => (
          <li key={id} className="flex items-center gap-3 px-4 py-2.5">
            <ProductSummary sku={sku} name={name}>
              {productFacts({ category: category?.name, gsm, sizeInches, sides })}
            </ProductSummary>
            <Button small onClick={() => onAddCost(sku)}>
              Add Cost
            </Button>
          </li>
        ))}
      </ul>
    </Panel>
  );
}
