import type { ItemVariation } from '#app/business/orders/product-details.tsx';
import type { OrderProduct } from '#app/business/products/products.ts';
import { type OwnFieldValues, VARIATION_FIELDS, type VariationField } from '#app/business/products/records.ts';
import {
  customFieldOptions,
  lineFieldValue,
  narrowVariants,
  resolveVariation,
  variationOptions,
} from '#app/business/products/variations.ts';
import { type Catalogue, type CatalogueCategory, DEFAULT_CATEGORY_CONFIG } from './catalogue.ts';
import type { OrderEntryLine } from './order-line.ts';

/** From a category and its details to the one product that a line means. */

/** Stands among the typed details of a line whose exact variant was chosen, or that began with its product. */
export const VARIANT = 'productId';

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

/**
 * The products that the line can still mean. Only what someone typed or chose narrows them, the newest first: what the
 * found product filled in would hold the line to that product.
 */
export function candidatesOf(line: OrderEntryLine, catalogue: Catalogue, except?: string): OrderProduct[] {
  const { variationValues, typedDetails } = line;
  let candidates = categoryOf(line, catalogue)?.products ?? [];
  for (const detail of typedDetails.toReversed()) {
    if (detail === except) continue;
    const custom = { values: { [detail]: variationValues[detail] ?? '' }, productValues: catalogue.productValues };
    candidates = narrowVariants(candidates, onlyWith(line, [detail]), undefined, custom).candidates;
  }
  return candidates;
}

/** What the products have in a detail that fit the rest of the line. */
export function productOptions({ id, builtIn }: VariationField, line: OrderEntryLine, catalogue: Catalogue): string[] {
  const products = candidatesOf(line, catalogue, builtIn ?? id);
  if (builtIn) return variationOptions(products, onlyWith(line, []), builtIn);
  return customFieldOptions(products, onlyWith(line, []), id, { values: {}, productValues: catalogue.productValues });
}

/** Another category begins with all of its products; what was said of price and purpose stays. */
export function withCategory(line: OrderEntryLine, categoryId: string, catalogue: Catalogue): OrderEntryLine {
  return resolve({ ...line, ...NO_DETAILS, categoryId }, catalogue);
}

/** Another detail, and the product that follows from it. */
export function withDetail(
  line: OrderEntryLine,
  { id, builtIn }: Pick<VariationField, 'id' | 'builtIn'>,
  text: string,
  catalogue: Catalogue,
): OrderEntryLine {
  const detail = builtIn ?? id;
  const others = [...foreignDetails(line, catalogue), ...line.typedDetails].filter((typed) => typed !== detail);
  return resolve(
    {
      ...line,
      ...(builtIn
        ? { [builtIn]: builtIn === 'gsm' ? Number(text) : text }
        : { variationValues: { ...line.variationValues, [id]: text } }),
      typedDetails: text.trim() ? [...others, detail] : others,
    },
    catalogue,
  );
}

/** One of the products that still fit, with all its details; with an empty id none, as before one was chosen. */
export function withVariant(line: OrderEntryLine, productId: string, catalogue: Catalogue): OrderEntryLine {
  const product = catalogue.products.get(productId);
  const others = line.typedDetails.filter((detail) => detail !== VARIANT);
  if (!product) return resolve({ ...line, typedDetails: others }, catalogue);
  const { applied } = narrowVariants([product], onlyWith(line, others));
  const typedDetails = others.filter(
    (detail) => detail in line.variationValues || [...applied].some((field) => field === detail),
  );
  const categoryId = product.category?.id ?? line.categoryId;
  return resolve({ ...line, categoryId, productId, typedDetails: [...typedDetails, VARIANT] }, catalogue);
}

/** The details that the line has, as every later screen shows them. */
export function variationsOf(line: OrderEntryLine, catalogue: Catalogue): ItemVariation[] {
  const values = ownValues(line, catalogue);
  return fieldsOf(line, catalogue)
    .map((field) => ({ label: field.label, value: lineFieldValue(field, line, values) }))
    .filter(({ value }) => value !== '');
}

/**
 * The category's own fields: as the line's product has them, under what someone typed. What only another product has
 * gives way, so that a line never reads "Vinyl" and leaves with the paper sticker.
 */
export function ownValues(line: OrderEntryLine, catalogue: Catalogue): OwnFieldValues {
  const { productValues } = catalogue;
  const ofProduct = productValues[line.productId] ?? {};
  const isAnothers = (id: string, value: string) =>
    Boolean(ofProduct[id]?.trim()) &&
    !isSameText(ofProduct[id], value) &&
    categoryOf(line, catalogue)?.products.some((product) => isSameText(productValues[product.id]?.[id], value));
  const typed = Object.entries(line.variationValues).filter(([id, value]) => value.trim() && !isAnothers(id, value));
  return { ...ofProduct, ...Object.fromEntries(typed) };
}

function resolve(line: OrderEntryLine, catalogue: Catalogue): OrderEntryLine {
  const category = categoryOf(line, catalogue);
  if (!category) return line;
  const isChosen = line.typedDetails.includes(VARIANT);
  const open = { ...line, ...onlyWith(line, line.typedDetails), productId: isChosen ? line.productId : '' };
  const resolved = resolveVariation(open, candidatesOf(line, catalogue));
  // One that no longer fits isn't the chosen one any more.
  const typedDetails =
    resolved.productId === open.productId
      ? line.typedDetails
      : line.typedDetails.filter((detail) => detail !== VARIANT);
  return { ...resolved, categoryId: category.id, typedDetails };
}

/** The built-in details of a line, without those that aren't among `details`. */
function onlyWith({ sizeInches, gsm, paperType, sides }: OrderEntryLine, details: readonly string[]) {
  return {
    productId: '',
    sizeInches: details.includes('sizeInches') ? sizeInches : '',
    gsm: details.includes('gsm') ? gsm : 0,
    paperType: details.includes('paperType') ? paperType : '',
    sides: details.includes('sides') ? sides : '',
  };
}

/** What a line that began with its product has otherwise than that: someone wrote it so, as into an estimate. */
function foreignDetails(line: OrderEntryLine, { products }: Catalogue): string[] {
  const product = products.get(line.productId);
  if (!product) return [];
  const { applied } = narrowVariants([product], line);
  return VARIATION_FIELDS.filter((field) => line[field] && !applied.has(field) && !line.typedDetails.includes(field));
}

function isSameText(one: string | undefined, other: string): boolean {
  return one?.trim().toLowerCase() === other.trim().toLowerCase();
}
