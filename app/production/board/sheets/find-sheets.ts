import type { PrintSheet, PrintSheetItem } from '#app/business/production/sheets.ts';
import { someHolds } from '#app/foundation/text/lists.ts';

/** In which list of the tab a sheet stands. */

/** It is being filled. */
export function isCreated({ status }: PrintSheet): boolean {
  return status === 'INCOMPLETE' || status === 'COMPLETE';
}

/** It is on the press. */
export function isPrinting({ status }: PrintSheet): boolean {
  return status === 'SETTING' || status === 'PRINTING';
}

/** It is printed, and its items are being finished. */
export function isPrinted({ status }: PrintSheet): boolean {
  return status === 'PROCESSING' || status === 'DONE';
}

/** Something of it isn't ready yet. */
export function hasWork({ items }: PrintSheet): boolean {
  return items.some(isUnfinished);
}

export function isUnfinished({ orderItem }: PrintSheetItem): boolean {
  return orderItem.itemProductionStage !== 'READY_FOR_DISPATCH';
}

/** Those that hold a text in their number, or in the order or customer of one of their items. */
export function searchSheets(sheets: readonly PrintSheet[], search: string): PrintSheet[] {
  const wanted = search.trim();
  return sheets.filter(({ sheetNo, items }) =>
    someHolds(
      [sheetNo, ...items.flatMap(({ orderItem: { order } }) => [order.orderNumber, order.customer.businessName])],
      wanted,
    ),
  );
}
