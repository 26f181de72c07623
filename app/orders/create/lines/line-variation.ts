import type { OrderProduct } from '#app/business/products/products.ts';
import type { VariationField } from '#app/business/products/records.ts';
import { lineFieldValue, narrowVariants, resolveVariation } from '#app/business/products/variations.ts';
import type { ItemVariation } from '#app/foundation/ui/product-details.tsx';
import { type Catalogue, type CatalogueCategory, DEFAULT_CATEGORY_CONFIG } from './catalogue.ts';
import type { OrderEntryLine } from './order-line.ts';

/** From a category and its details to the one product that a line means. */

const NO_DETAILS = {
  productId: '',
  sizeInches: '',
  gsm: 0,
  paperType: '',
  sides: '',
  variationValues: {},
  typedDetails: [],
};

export function categoryOf(
  { categoryId, productId }: OrderEntryLine,
  { categories, products }: Catalogue,
): CatalogueCategory | undefined {
  const wanted = categoryId || products.get(productId)?.category?.id;
  return categories.find(({ id }) => id === wanted);
}

export function fieldsOf(line: OrderEntryLine, catalogue: Catalogue): CatalogueCategory['fields'] {
  return categoryOf(line, catalogue)?.fields ?? DEFAULT_CATEGORY_CONFIG.fields;
}

/** The line's own details, to narrow the products by. */
export function customFilter({ variationValues }: OrderEntryLine, { productValues }: Catalogue) {
  return { values: variationValues, productValues };
}

/** The products that the line can still mean. */
export function candidatesOf(line: OrderEntryLine, catalogue: Catalogue): OrderProduct[] {
  const products = categoryOf(line, catalogue)?.products ?? [];
  return narrowVariants(products, line, undefined, customFilter(line, catalogue)).candidates;
}

/** Another category begins with all of its products; what was said of price and purpose stays. */
export function withCategory(line: OrderEntryLine, categoryId: string, catalogue: Catalogue): OrderEntryLine {
  return resolve({ ...line, ...NO_DETAILS, categoryId }, catalogue);
}

/**
 * Another detail, and the product that follows from it. `before` is the line as it was when typing began: on the way to
 * "3x2.5" stands "3x2", whose product must leave nothing behind.
 */
export function withDetail(
  line: OrderEntryLine,
  before: OrderEntryLine,
  { id, builtIn }: Pick<VariationField, 'id' | 'builtIn'>,
  text: string,
  catalogue: Catalogue,
): OrderEntryLine {
  const { productId, sizeInches, gsm, paperType, sides, variationValues, typedDetails } = before;
  const others = typedDetails.filter((typed) => typed !== (builtIn ?? id));
  return resolve(
    {
      ...line,
      ...{ productId, sizeInches, gsm, paperType, sides },
      variationValues: builtIn ? variationValues : { ...variationValues, [id]: text },
      ...(builtIn && { [builtIn]: builtIn === 'gsm' ? Number(text) : text }),
      typedDetails: text.trim() ? [...others, builtIn ?? id] : others,
    },
    catalogue,
  );
}

/** One of the products that still fit, with all its details; none with an empty id. */
export function withVariant(line: OrderEntryLine, productId: string, catalogue: Catalogue): OrderEntryLine {
  const product = catalogue.products.get(productId);
  const variant = {
    ...line,
    categoryId: product?.category?.id ?? line.categoryId,
    productId,
    sizeInches: product?.sizeInches ?? '',
    gsm: product?.gsm ?? 0,
    paperType: product?.paperType ?? '',
    sides: product?.sides ?? 'SINGLE_SIDE',
    typedDetails: line.typedDetails.filter((id) => id in line.variationValues),
  };
  return { ...variant, variationValues: ownValues(variant, catalogue) };
}

/** The details that the line has, as every later screen shows them. */
export function variationsOf(line: OrderEntryLine, catalogue: Catalogue): ItemVariation[] {
  return fieldsOf(line, catalogue)
    .map((field) => ({ label: field.label, value: lineFieldValue(field, line, line.variationValues) }))
    .filter(({ value }) => value !== '');
}

function resolve(line: OrderEntryLine, catalogue: Catalogue): OrderEntryLine {
  const category = categoryOf(line, catalogue);
  if (!category) return line;
  const { products } = category;
  const custom = customFilter(line, catalogue);
  // Left from another product, it would stand on the new one, and production prints by it.
  const isStrayGsm =
    !line.typedDetails.includes('gsm') && !narrowVariants(products, line, undefined, custom).applied.has('gsm');
  const resolved = resolveVariation(isStrayGsm ? { ...line, gsm: 0 } : line, products, custom);
  return { ...resolved, categoryId: category.id, variationValues: ownValues(resolved, catalogue) };
}

/** The category's own fields as the line's product has them, under what someone typed. */
function ownValues({ productId, variationValues, typedDetails }: OrderEntryLine, { productValues }: Catalogue) {
  const typed = Object.entries(variationValues).filter(([id]) => typedDetails.includes(id));
  return { ...productValues[productId], ...Object.fromEntries(typed) };
}
