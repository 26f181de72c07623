import type { ItemVariation } from '#app/business/orders/product-details.tsx';
import type { ProductCategory, VariationField } from '#app/business/products/records.ts';
import { lineFieldValue } from '#app/business/products/variations.ts';
import type { CostTableProduct } from '#app/catalog/cost-table/records.ts';
import { defaultFields } from '#sandbox/catalog/catalogue.ts';
import { newItem } from './new-order.ts';
import type { StoredItem } from './records.ts';

/** What can be corrected of an item, beside its product. */
type ItemEdit = Pick<StoredItem, 'size' | 'gsm' | 'paper' | 'sides' | 'quantity' | 'unitPrice' | 'lineTotal'> &
  Partial<Pick<StoredItem, 'artworkNotes' | 'productionNotes'>>;

/**
 * The item as somebody has corrected it. What no edit knows of, like the shape of a sticker, stays as long as its product
 * does.
 */
export function editItem(
  item: StoredItem,
  product: CostTableProduct,
  edit: ItemEdit,
  categories: readonly ProductCategory[],
): StoredItem {
  const { productId, productName, categoryName, sku, weightKg } = newItem(product, edit);
  const edited = { ...item, ...edit, weightKg };
  if (productId !== item.productId) {
    const nothingChosen = { variations: undefined, customFields: {}, offerCodeId: null };
    return { ...edited, productId, productName, categoryName, sku, ...nothingChosen };
  }
  const { fields } = categories.find(({ id }) => id === product.category?.id)?.config ?? { fields: defaultFields() };
  return { ...edited, variations: item.variations && editVariations(item.variations, fields, item, edited) };
}

/** The details as people read them, with those that were corrected. */
function editVariations(
  variations: readonly ItemVariation[],
  fields: readonly VariationField[],
  before: StoredItem,
  after: StoredItem,
): ItemVariation[] {
  const correct = (asked: readonly VariationField[]) =>
    asked
      .filter((field) => field.builtIn && builtInText(field, before) !== builtInText(field, after))
      .map((field) => ({ label: field.label, value: builtInText(field, after) }));
  const corrected = correct(fields);
  // The item may have been ordered before its category had fields of its own.
  const known = [...corrected, ...correct(defaultFields())];
  const find = (list: readonly ItemVariation[], label: string) => list.find((variation) => variation.label === label);
  return [
    ...variations.map((variation) => find(known, variation.label) ?? variation),
    ...corrected.filter(({ label }) => !find(variations, label)),
  ].filter(({ value }) => value !== '');
}

function builtInText(field: VariationField, { size: sizeInches, gsm, paper: paperType, sides }: StoredItem): string {
  return lineFieldValue(field, { sizeInches, gsm, paperType, sides }, {});
}
