import { Search } from 'lucide-react';
import { ImportResultBanner } from '#app/catalog/cost-table/slab-import/import-result-banner.tsx';
import type { ImportResult } from '#app/catalog/cost-table/slab-import/use-slab-import.ts';
import type { ProductsState } from '#app/catalog/cost-table/use-products.ts';
import type { SettingsState } from '#app/catalog/cost-table/use-settings.ts';
import { filterProducts } from './filter-products.ts';
import { ProductList } from './product-list.tsx';
import { SettingsStrip } from './settings-strip.tsx';

type CostSlabsTabProps = {
  products: ProductsState;
  settings: SettingsState;
  importResult: ImportResult | null;
  search: string;
  onSearch: (text: string) => void;
  onReload: () => Promise<unknown>;
  onShowSettings: () => void;
};

/** The products with what they cost and what they sell for. */
export function CostSlabsTab(props: CostSlabsTabProps) {
  const { products, settings, importResult, search, onSearch, onReload, onShowSettings } = props;
  const found = filterProducts(products.list, search);
  return (
    <div className="flex flex-col gap-3">
      {importResult && <ImportResultBanner result={importResult} />}
      <label className="relative block">
        <Search className="absolute top-1/2 left-3 size-4 -translate-y-1/2 text-slate-400" aria-hidden />
        <input
          type="search"
          aria-label="Search products"
          placeholder="Search by SKU, product name or category…"
          value={search}
          onChange={({ target }) => onSearch(target.value)}
          className="field-box pl-9"
        />
      </label>
      <SettingsStrip settings={settings.active} onChange={onShowSettings} />
      {found.length === 0 && (
        <p className="py-10 text-center text-slate-500">
          <EmptyListText products={products} />
        </p>
      )}
      <ProductList products={found} search={search} onReload={onReload} />
    </div>
  );
}

function EmptyListText({ products }: { products: ProductsState }) {
  if (products.isLoading) return 'Loading products…';
  // The page says above the tabs why there are none.
  if (!products.wereRead) return null;
  if (products.list.length > 0) return 'No products found';
  return (
    <>
      No products yet — click <strong>Add Product</strong> above to create your first one.
    </>
  );
}
