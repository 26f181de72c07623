import { liveItems } from '#sandbox/business/business.ts';
import { areaOf, newSheet, placeOnSheet, unplacedPieces } from '#sandbox/business/print-sheets.ts';
import type { Business, StoredItem, StoredOrder, StoredSheet } from '#sandbox/business/records.ts';
import type { Call } from '#sandbox/service.ts';
import { isInProduction } from './production-orders.ts';

const SIZE = '18x23';

/** The items of which no sheet prints enough yet. */
export function waitingItems({ orders, sheets }: Business): { order: StoredOrder; item: StoredItem }[] {
  return orders
    .filter(isInProduction)
    .flatMap((order) => liveItems(order).map((item) => ({ order, item })))
    .filter(({ item }) => item.productionCategory === 'SHEET_PRODUCTION' && unplacedPieces(sheets, item) > 0);
}

/** Makes a sheet for each paper that is waited for. The smallest rest gives its run; the others stand on it more often. */
export function organizeSheets(business: Business, firstNumber: number, user: Call['user']): StoredSheet[] {
  const papers = Map.groupBy(waitingItems(business), ({ item }) => `${item.gsm} ${item.sides}`);
  return [...papers.values()].map((waiting, index) => {
    const rests = waiting.map(({ item }) => unplacedPieces(business.sheets, item));
    const quantity = Math.min(...rests);
    const { gsm = 0, sides = '', categoryName } = waiting[0]?.item ?? {};
    const quality = categoryName === 'Stickers' ? 'STICKER' : gsm > 200 ? 'ART_CARD' : 'MAPLITHO';
    const details = { gsm, quality, quantity, sizeInches: SIZE, printing: sides, actualPrintedQuantity: null };
    const sheet = { ...newSheet(firstNumber + index, details), createdBySource: 'AUTO' };

    let space = sheet.areaSqInches;
    for (const [position, found] of waiting.entries()) {
      const area = areaOf(found.item.size);
      const multiple = Math.min(Math.floor((rests[position] ?? 0) / quantity), area ? Math.floor(space / area) : 0);
      if (multiple === 0) continue;
      const areaSqInches = area * multiple;
      placeOnSheet(sheet, found, { multiple, quantityOnSheet: multiple * quantity, areaSqInches }, user);
      space -= areaSqInches;
    }
    return sheet;
  });
}
