/*
 * Plans print sheets for items that still lack printed pieces. Waiting items are grouped by paper,
 * each group gets one new sheet, and its items are placed in turn until the room runs out. The
 * sheets are returned to the caller; nothing here adds them to business.sheets.
 */
import { sum } from '#sandbox/business/amounts.ts';
import { liveItems } from '#sandbox/business/orders.ts';
import { areaOf, newSheet, placeOnSheet, unplacedPieces, usedArea } from '#sandbox/business/print-sheets.ts';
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

/** Makes a sheet for each paper that is waited for, with a run that just leaves room for all items. */
export function organizeSheets(business: Business, firstNumber: number, user: Call['user']): StoredSheet[] {
  const papers = Map.groupBy(waitingItems(business), ({ item }) => `${item.gsm} ${item.sides}`);
  return [...papers.values()].map((found, index) => {
    const waiting = found.map(({ order, item }) => {
      return { order, item, pieces: unplacedPieces(business.sheets, item), area: areaOf(item.size) };
    });
    const sheetfuls = sum(waiting.map(({ pieces, area }) => pieces * area)) / areaOf(SIZE);
    // Rounds up to tens with 10 to 20 sheets to spare: 96 sheetfuls give 10 * ceil(10.6) = 110.
    // The run never exceeds the smallest item's pieces, so with one of 80 it is 80.
    const quantity = Math.min(...waiting.map(({ pieces }) => pieces), 10 * Math.ceil(sheetfuls / 10 + 1));
    const { gsm = 0, sides = '', categoryName } = waiting[0]?.item ?? {};
    const quality = categoryName === 'Stickers' ? 'STICKER' : gsm > 200 ? 'ART_CARD' : 'MAPLITHO';
    const details = { gsm, quality, quantity, sizeInches: SIZE, printing: sides, actualPrintedQuantity: null };
    const sheet = { ...newSheet(firstNumber + index, details), createdBySource: 'AUTO' };
    for (const { pieces, area, ...place } of waiting) {
      const room = area ? Math.floor((sheet.areaSqInches - usedArea(sheet)) / area) : 0;
      // How often the item stands on the sheet. 1,000 pieces in a run of 300 need 4 places; with
      // room for 3, only 900 are placed. With all 4, the 1,200 are capped at 1,000. Room is
      // measured anew for each item, and an item without area gets none.
      const multiple = Math.min(Math.ceil(pieces / quantity), room);
      const quantityOnSheet = Math.min(multiple * quantity, pieces);
      if (multiple > 0) placeOnSheet(sheet, place, { multiple, quantityOnSheet, areaSqInches: area * multiple }, user);
    }
    return sheet;
  });
}
