/*
 * Narrows the loaded products to those that match the search and hands them to the list, below an
 * import's result, the search box and the settings in force. It keeps no state of its own: the
 * search text comes in as a prop and each change goes back through `onSearch`. When nothing is
 * left to list, a line of text tells why.
 */
import { ImportResultBanner } from '#app/catalog/cost-table/slab-import/import-result-banner.tsx';
import type { ImportResult } from '#app/catalog/cost-table/slab-import/use-slab-import.ts';
import type { ProductsState } from '#app/catalog/cost-table/use-products.ts';
import type { SettingsState } from '#app/catalog/cost-table/use-settings.ts';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { filterProducts } from './filter-products.ts';
import { ProductList } from './product-list.tsx';
import { SettingsStrip } from './settings-strip.tsx';

type CostSlabsTabProps = {
  products: ProductsState;
  settings: SettingsState;
  importResult: ImportResult | null;
  search: string;
  onSearch: (text: string) => void;
  /**
   * A promise, because a saved row keeps its boxes until the reload has finished.
   */
  onReload: () => Promise<unknown>;
  onShowSettings: () => void;
};

/** The products with what they cost and what they sell for. */
export function CostSlabsTab(props: CostSlabsTabProps) {
  const { products, settings, importResult, search, onSearch, onReload, onShowSettings } = props;
  // Without a search this is the loaded list itself, not a copy.
  const found = filterProducts(products.list, search);
  return (
    <div className="flex flex-col gap-3">
      {importResult && <ImportResultBanner result={importResult} />}
      <SearchBox
        label="Search products"
        placeholder="Search by SKU, product name or category…"
        value={search}
        onChange={onSearch}
      />
      <Boundary>
        <SettingsStrip settings={settings.active} onChange={onShowSettings} />
      </Boundary>
      {found.length === 0 && (
        <p className="py-10 text-center text-slate-500">
          <EmptyListText products={products} />
        </p>
      )}
      <ProductList products={found} search={search} onReload={onReload} reloadIfOld={products.reloadIfOld} />
    </div>
  );
}

/**
 * Drawn only when the filtered list is empty, so the checks run from "not known yet" to "really
 * none".
 */
function EmptyListText({ products }: { products: ProductsState }) {
  if (products.isLoading) return 'Loading products…';
  // The page says above the tabs why there are none.
  if (!products.data) return null;
  // With 40 products loaded and none matching, the search is the reason; with 0 loaded, the hint
  // below is shown.
  if (products.list.length > 0) return 'No products found';
  return (
    <>
      No products yet — click <strong>Add Product</strong> above to create your first one.
    </>
  );
}
