import { useCallback, useState } from 'react';
import type { CostTableProduct } from '#app/catalog/cost-table/records.ts';
import { EditProductDetailsModal } from '#app/catalog/products/edit-product-details-modal.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { useGrowingList } from '#app/foundation/ui/use-growing-list.ts';
import { AddSlabForm } from './add-slab-form.tsx';
import { ProductCard } from './product-card.tsx';
import { SlabTable } from './slab-table.tsx';
import { useSlabEditing } from './use-slab-editing.ts';

type ProductListProps = {
  products: CostTableProduct[];
  /** What the products were searched by. */
  search: string;
  onReload: () => Promise<unknown>;
};

/** One card a product; the open one shows its slabs. */
export function ProductList({ products, search, onReload }: ProductListProps) {
  const [openId, setOpenId] = useState<string | null>(null);
  const [detailsOf, setDetailsOf] = useState<CostTableProduct | null>(null);
  const { shown, end } = useGrowingList(products, search);
  const editing = useSlabEditing(onReload);
  const toggle = useCallback((id: string) => setOpenId((before) => (before === id ? null : id)), []);
  return (
    <>
      <ul className="flex flex-col gap-2">
        {shown.map((product) => (
          <ProductCard key={product.id} product={product} onToggle={toggle}>
            {product.id === openId && (
              <>
                <SlabTable product={product} editing={editing} />
                <AddSlabForm product={product} editing={editing} />
                <Button className="self-start" onClick={() => setDetailsOf(product)}>
                  Edit details
                </Button>
              </>
            )}
          </ProductCard>
        ))}
      </ul>
      <div ref={end} />
      {detailsOf && (
        <EditProductDetailsModal
          product={{ ...detailsOf, categoryName: detailsOf.category?.name ?? '' }}
          onClose={() => setDetailsOf(null)}
        />
      )}
    </>
  );
}
