/*
 * Offers the choice of a category and, once one is found for it, the boxes for its details. Both
 * write to the filter state that the caller hands in, through its change function. The products
 * are loaded only to feed the boxes' suggestions.
 */
import { readProduct } from '#app/business/products/read-catalogue.ts';
import type { Product } from '#app/business/products/records.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import type { useOrderFilters } from './use-order-filters.ts';

const VariationBoxes = late(async () => (await import('./variation-boxes.tsx')).VariationBoxes);

/** Finds orders by what was printed: the category, and then its details. */
export function VariationFilter({ state }: { state: ReturnType<typeof useOrderFilters> }) {
  const { categories, areCategoriesComing, category, productValues, filters, change } = state;
  const { data: products = [] } = useServiceData<Product[]>('/products', {
    // After what the page opens with.
    enabled: categories.length > 0,
    on401: 'refuse',
    accept: readProducts,
  });
  // Nothing is drawn once the setups have failed or come without categories. While they are still
  // coming, the select stands with its first option alone.
  if (categories.length === 0 && !areCategoriesComing) return null;
  return (
    <>
      <MobileSelect
        ariaLabel="Product category"
        placeholder="All product categories"
        className="field-box desk:w-52 phone:col-span-full"
        options={[
          { value: '', label: 'All product categories' },
          ...categories.map(({ id, name }) => ({ value: id, label: name })),
        ]}
        value={filters.categoryId}
        onChange={(categoryId) => change({ categoryId, variations: {} })}
      />
      {category && (
        <VariationBoxes
          category={category}
          products={products}
          productValues={productValues}
          texts={filters.variations}
          onChange={(variations) => change({ variations })}
        />
      )}
    </>
  );
}

/**
 * Declared below its use, which works because the component reads it only when it renders. At
 * module level it is also the same function at every render.
 */
const readProducts = (products: Product[]) => asList(products).map(readProduct);
