import type { VariationField } from '#app/business/products/records.ts';
import { customFieldOptions, variationOptions } from '#app/business/products/variations.ts';
import type { Catalogue } from './catalogue.ts';
import { categoryOf, customFilter } from './line-variation.ts';
import type { OrderEntryLine } from './order-line.ts';

/** What the products have in a detail that fit the rest of the line. */
export function productOptions({ id, builtIn }: VariationField, line: OrderEntryLine, catalogue: Catalogue): string[] {
  const products = categoryOf(line, catalogue)?.products ?? [];
  const custom = customFilter(line, catalogue);
  return builtIn ? variationOptions(products, line, builtIn, custom) : customFieldOptions(products, line, id, custom);
}

/** What can be chosen for a detail: first what products have, then the choices of the category's setup. */
export function variationSuggestions(
  field: VariationField,
  line: OrderEntryLine,
  catalogue: Catalogue,
  typed = '',
): string[] {
  const wanted = comparable(typed);
  const all = new Set([...productOptions(field, line, catalogue), ...field.options]);
  return [...all].filter((option) => comparable(option).includes(wanted));
}

/** "3 * 2" is found by "3x2". */
function comparable(text: string): string {
  return text.toLowerCase().replace(/\s/g, '').replace(/[*×]/g, 'x');
}
