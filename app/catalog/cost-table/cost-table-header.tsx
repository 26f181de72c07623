import { useState } from 'react';
import { AddProductModal } from '#app/catalog/products/add-product-modal.tsx';
import { CategoryVariationsModal } from '#app/catalog/products/category-variations-modal.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { ImportButtons } from './slab-import/import-buttons.tsx';
import type { SlabImport } from './slab-import/use-slab-import.ts';
import type { ProductsState } from './use-products.ts';

type CostTableHeaderProps = { products: ProductsState; slabImport: SlabImport; onReload: () => void };

/** The page's title, and what is done to the catalogue as a whole. */
export function CostTableHeader({ products, slabImport, onReload }: CostTableHeaderProps) {
  const [dialog, setDialog] = useState<'add product' | 'categories' | null>(null);
  const close = () => setDialog(null);
  return (
    <header className="flex flex-wrap items-center justify-between gap-3">
      <div>
        <h1 className="font-semibold text-xl">Cost Table</h1>
        <p className="text-slate-500">Manage product cost slabs, margin rules &amp; agent commission</p>
      </div>
      <div className="flex flex-wrap items-center gap-2 phone:grid phone:w-full phone:grid-cols-2">
        <Button tone="primary" onClick={() => setDialog('add product')}>
          Add Product
        </Button>
        <Button onClick={() => setDialog('categories')}>Category Variations</Button>
        <ImportButtons products={products.list} slabImport={slabImport} />
        <Button busy={products.isLoading} onClick={onReload}>
          Refresh
        </Button>
      </div>
      {dialog === 'add product' && (
        <AddProductModal
          onClose={close}
          onCreated={() => {
            close();
            onReload();
          }}
        />
      )}
      {dialog === 'categories' && <CategoryVariationsModal onClose={close} />}
    </header>
  );
}
