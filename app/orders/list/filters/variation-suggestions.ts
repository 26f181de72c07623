import type { Product, VariationField, VariationSetups } from '#app/business/products/records.ts';
import { lineFieldValue } from '#app/business/products/variations.ts';

const byText = new Intl.Collator('en-IN', { numeric: true });

/** What can be looked for in a detail of a category: its choices, and what its products have. */
export function variationSuggestions(
  field: VariationField,
  categoryId: string,
  products: readonly Product[],
  productValues: VariationSetups['productValues'],
): string[] {
  const used = products
    .filter(({ category }) => category?.id === categoryId)
    .map((product) =>
      lineFieldValue(field, { ...product, paperType: product.paperType ?? '' }, productValues[product.id] ?? {}),
    );
  return [...new Set([...field.options, ...used])].filter(Boolean).sort(byText.compare);
}
