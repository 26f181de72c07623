/*
 * Draws the products as folding cards and holds what they share: which card is open, the product
 * whose details are being edited, and the slab editing. Only the open card is given content, and
 * `ProductCard` takes having content as being open. Slab writes started in a card reload the list
 * through `onReload`.
 */
import { useCallback, useState } from 'react';
import type { CostTableProduct } from '#app/catalog/cost-table/records.ts';
import type { ProductsState } from '#app/catalog/cost-table/use-products.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { useOpenDialog } from '#app/foundation/ui/windows/use-open-dialog.ts';
import { AddSlabForm } from './add-slab-form.tsx';
import { ProductCard } from './product-card.tsx';
import { SlabTable } from './slab-table.tsx';
import { useSlabEditing } from './use-slab-editing.ts';

/**
 * `late` is given a function that resolves to the component itself, so the named export is picked
 * out of the imported module.
 */
const EditProductDetailsModal = late(
  async () => (await import('#app/catalog/products/edit-product-details-modal.tsx')).EditProductDetailsModal,
);

type ProductListProps = {
  products: CostTableProduct[];
  /** What the products were searched by. */
  search: string;
  onReload: () => Promise<unknown>;
  /**
   * Needed only when a typed sale rate is sent along with a slab.
   */
  reloadIfOld: ProductsState['reloadIfOld'];
};

/** One card a product; the open one shows its slabs. */
export function ProductList({ products, search, onReload, reloadIfOld }: ProductListProps) {
  // The id stays when a search filters its product out, so that card is open again once the
  // product is back.
  const [openId, setOpenId] = useState<string | null>(null);
  const details = useOpenDialog<CostTableProduct>();
  const { shown, end } = useGrowingList(products, search);
  const editing = useSlabEditing(onReload, reloadIfOld);
  // Must stay the same function between draws: a new one would defeat the `memo` of `ProductCard`
  // and redraw every closed card. With "a" open, toggling "b" gives "b", and toggling "b" again
  // gives null.
  const toggle = useCallback((id: string) => setOpenId((before) => (before === id ? null : id)), []);
  return (
    <>
      <ul className="flex flex-col gap-2">
        {shown.map((product) => (
          <Boundary key={product.id} what={product.sku} around={(note) => <li>{note}</li>}>
            <ProductCard product={product} onToggle={toggle}>
              {product.id === openId && (
                <>
                  <SlabTable product={product} editing={editing} />
                  <AddSlabForm product={product} editing={editing} />
                  <Button className="self-start" onClick={() => details.open(product)}>
                    Edit details
                  </Button>
                </>
              )}
            </ProductCard>
          </Boundary>
        ))}
      </ul>
      <div ref={end} />
      {details.subject && (
        <EditProductDetailsModal
          product={{ ...details.subject, categoryName: details.subject.category?.name ?? '' }}
          onClose={details.close}
        />
      )}
    </>
  );
}
