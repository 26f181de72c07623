/*
 * Draws the page's heading with the actions on the whole catalogue, and the dialogs that two of
 * them open. The dialogs share one state that holds the name of the open one, so they can't both
 * be open. Loading is left to the caller: the header asks for it through `onReload` and shows its
 * progress on the Refresh button.
 */
import { Button } from '#app/foundation/ui/button.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { PageHeader } from '#app/foundation/ui/page-header.tsx';
import { useOpenDialog } from '#app/foundation/ui/windows/use-open-dialog.ts';
import { ImportButtons } from './slab-import/import-buttons.tsx';
import type { SlabImport } from './slab-import/use-slab-import.ts';
import type { ProductsState } from './use-products.ts';

const AddProductModal = late(async () => (await import('#app/catalog/products/add-product-modal.tsx')).AddProductModal);
const CategoryVariationsModal = late(
  async () => (await import('#app/catalog/products/category-variations-modal.tsx')).CategoryVariationsModal,
);

/**
 * `onReload` returns nothing to wait for; that a reload is running is seen from
 * `products.isReloading`.
 */
type CostTableHeaderProps = { products: ProductsState; slabImport: SlabImport; onReload: () => void };

/** The page's title, and what is done to the catalogue as a whole. */
export function CostTableHeader({ products, slabImport, onReload }: CostTableHeaderProps) {
  // The subject is compared with these two names below, so a new dialog needs a name here and a
  // branch there.
  const dialog = useOpenDialog<'add product' | 'categories'>();
  return (
    <>
      <PageHeader
        title="Cost Table"
        text="Manage product cost slabs, margin rules & agent commission"
        mainAction={
          <Button tone="primary" onClick={() => dialog.open('add product')}>
            Add Product
          </Button>
        }
      >
        <Button className="phone:col-span-full" onClick={() => dialog.open('categories')}>
          Category Variations
        </Button>
        <ImportButtons products={products.list} slabImport={slabImport} />
        <Button busy={products.isReloading} onClick={onReload}>
          Refresh
        </Button>
      </PageHeader>
      {dialog.subject === 'add product' && (
        <AddProductModal
          onClose={dialog.close}
          onReload={onReload}
          onCreated={() => {
            // The dialog closes without waiting for the reload, so the new product appears in the
            // list a little later.
            dialog.close();
            onReload();
          }}
        />
      )}
      {dialog.subject === 'categories' && <CategoryVariationsModal onClose={dialog.close} />}
    </>
  );
}
