import { lineFieldValue } from '#app/business/products/variations.ts';
import type { Catalogue } from './catalogue.ts';
import { categoryOf, ownValues, productOptions } from './line-variation.ts';
import { lineAmount, lineEntry, type OrderEntryLine } from './order-line.ts';

/**
 * The boxes of a line that nobody must fill in but whoever writes it will want: the details that still tell its products
 * apart, then quantity and rate.
 */
export function openBoxes(line: OrderEntryLine, catalogue: Catalogue): string[] {
  if (line.fromOffer) return [];
  if (!line.productId) {
    const fields = categoryOf(line, catalogue)?.fields ?? [];
    return fields
      .filter((field) => !lineFieldValue(field, line, ownValues(line, catalogue)))
      .filter((field) => productOptions(field, line, catalogue).length > 1)
      .map(({ id }) => lineEntry(line, id));
  }
  return [
    ...(line.quantity === 1 ? [lineEntry(line, 'quantity')] : []),
    ...(lineAmount(line) === 0 ? [lineEntry(line, 'rate')] : []),
  ];
}
