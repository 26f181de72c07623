import type { PrintSheet, PrintSheetItem } from '#app/business/production/sheets.ts';
import { someHolds } from '#app/foundation/text/lists.ts';
import { isPrinted, isUnfinished } from '#app/production/board/sheets/find-sheets.ts';

/** An item of a printed sheet that is still being cut, folded or packed. */
export type ProcessingLine = { sheet: PrintSheet; item: PrintSheetItem };

/** What has waited longest comes first. */
export function listProcessingLines(sheets: readonly PrintSheet[]): ProcessingLine[] {
  return sheets
    .filter(isPrinted)
    .sort((a, b) => timeOf(a) - timeOf(b))
    .flatMap((sheet) => sheet.items.filter(isUnfinished).map((item) => ({ sheet, item })));
}

function timeOf({ updatedAt }: PrintSheet): number {
  return Date.parse(updatedAt) || 0;
}

/** What each filter of the list looks at; vendors are chosen on this device only, see `useProcessingVendors`. */
export const LINE_FILTERS = {
  sheet: ({ sheet }: ProcessingLine) => sheet.sheetNo,
  product: ({ item }: ProcessingLine) => item.orderItem.product.name,
  gsm: ({ sheet }: ProcessingLine) => String(sheet.gsm),
  size: ({ item }: ProcessingLine) => item.orderItem.product.sizeInches,
};

export type LineFilter = keyof typeof LINE_FILTERS;

/** What is searched and chosen; an empty text keeps every line. */
export type ChosenLineFilters = Record<LineFilter | 'search' | 'vendor', string>;

export function filterLines(
  lines: readonly ProcessingLine[],
  { search, vendor, ...chosen }: ChosenLineFilters,
  vendorOf: (itemId: string) => string,
): ProcessingLine[] {
  const wanted = search.trim();
  const filters = Object.entries(chosen).filter(([, value]) => value) as [LineFilter, string][];
  return lines.filter((line) => {
    const { id, product, order } = line.item.orderItem;
    return (
      someHolds([order.orderNumber, order.customer.businessName, product.name, order.salesAgent.fullName], wanted) &&
      filters.every(([filter, value]) => LINE_FILTERS[filter](line) === value) &&
      (!vendor || vendorOf(id) === vendor)
    );
  });
}
