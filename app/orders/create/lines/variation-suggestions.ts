import type { VariationField } from '#app/business/products/records.ts';
import type { Catalogue } from './catalogue.ts';
import { productOptions } from './line-variation.ts';
import type { OrderEntryLine } from './order-line.ts';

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
