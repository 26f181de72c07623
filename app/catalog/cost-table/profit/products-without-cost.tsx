import { FailedLoad } from '#app/catalog/cost-table/failed-load.tsx';
import { productFacts } from '#app/catalog/cost-table/product-facts.ts';
import type { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Panel } from './panel.tsx';
import type { ProductWithoutCost } from './records.ts';

type ProductsWithoutCostProps = {
  load: ReturnType<typeof useServiceData<ProductWithoutCost[]>>;
  onAddCost: (product: ProductWithoutCost) => void;
};

export function ProductsWithoutCost({ load, onAddCost }: ProductsWithoutCostProps) {
  return (
    <Panel title="Products With No Cost" count={load.data?.length}>
      <FailedLoad load={load} what="the products" className="m-3" />
      {load.data?.length === 0 && <p className="px-4 py-3 text-slate-500">All active products have cost slabs.</p>}
      <ul className="divide-y divide-slate-100">
        {load.data?.map((product) => (
          <li key={product.id} className="flex items-center gap-3 px-4 py-2.5">
            <div className="min-w-0 flex-1">
              <p className="flex flex-wrap items-center gap-x-2 gap-y-1">
                <code className="rounded bg-slate-100 px-1.5 py-0.5 text-slate-700 text-xs">{product.sku}</code>
                <span className="font-medium text-slate-900">{product.name}</span>
              </p>
              <p className="mt-0.5 text-slate-500 text-xs">
                {productFacts({ ...product, category: product.category?.name })}
              </p>
            </div>
            <Button small onClick={() => onAddCost(product)}>
              Add Cost
            </Button>
          </li>
        ))}
      </ul>
    </Panel>
  );
}
