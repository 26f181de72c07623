import type { OrderProduct } from '#app/business/products/products.ts';
import {
  BUILT_IN_FIELD_LABELS,
  type ProductCategory,
  VARIATION_FIELDS,
  type VariationSetups,
} from '#app/business/products/records.ts';

/** A category that lines can be put together from. */
export type CatalogueCategory = {
  id: string;
  name: string;
  products: OrderProduct[];
  /** The business has said itself which details the category asks for. */
  isConfigured: boolean;
  fields: ProductCategory['config']['fields'];
};

export type Catalogue = {
  /** By name. */
  categories: readonly CatalogueCategory[];
  products: ReadonlyMap<string, OrderProduct>;
  productValues: VariationSetups['productValues'];
};

/** What is asked where the business has set up nothing, and while its setups couldn't be loaded. */
export const DEFAULT_CATEGORY_CONFIG: ProductCategory['config'] = {
  code: '',
  fields: VARIATION_FIELDS.map((builtIn) => ({
    id: builtIn,
    builtIn,
    label: BUILT_IN_FIELD_LABELS[builtIn],
    required: false,
    inCode: builtIn === 'sizeInches' || builtIn === 'gsm',
    options: [],
  })),
};

/** The products by their categories. One without a category can't be ordered here. */
export function makeCatalogue(products: readonly OrderProduct[], setups: VariationSetups | undefined): Catalogue {
  const categories = new Map<string, CatalogueCategory>();
  for (const product of products) {
    const { category } = product;
    if (!category) continue;
    const known = categories.get(category.id);
    if (known) known.products.push(product);
    else categories.set(category.id, { ...category, products: [product], ...setupOf(category.id, setups) });
  }
  return {
    categories: [...categories.values()].sort((a, b) => a.name.localeCompare(b.name)),
    products: new Map(products.map((product) => [product.id, product])),
    productValues: setups?.productValues ?? {},
  };
}

function setupOf(categoryId: string, setups: VariationSetups | undefined) {
  const setup = setups?.categories.find(({ id }) => id === categoryId);
  return { isConfigured: setup?.configured ?? false, fields: (setup?.config ?? DEFAULT_CATEGORY_CONFIG).fields };
}
