/*
 * Makes print sheets, places order items on them and moves them through their statuses, changing
 * the given records in place. A sheet holds only the ids of its items, so the orders have to be
 * passed in to find the items again. Placing, assigning work and moving each write one journey
 * entry per placed item into the order that owns it. Moving a sheet also sets the production stage
 * of its items, and closing finished sheets goes through that same step.
 */
import { randomUUID } from 'node:crypto';
import type { SheetStatus } from '#app/business/production/vocabularies.ts';
import { indiaDay } from '#app/foundation/text/dates.ts';
import type { StatusLogDetails } from '#app/orders/list/journey/status-log.ts';
import { SHEET_STAGE_FOR_ITEM } from '#app/production/records/sheet-chain.ts';
import { noteInJourney } from './orders.ts';
import type { Business, StoredItem, StoredOrder, StoredPlacement, StoredSheet, StoredSheetWork } from './records.ts';

/** What happens to print sheets. The journeys of the orders on them tell of it. */

/** Who does it, and when. */
type Deed = { fullName: string; at?: string };

/** A sheet as somebody makes it. */
export function newSheet(
  number: number,
  details: Pick<StoredSheet, 'gsm' | 'quality' | 'quantity' | 'actualPrintedQuantity' | 'sizeInches' | 'printing'>,
  createdAt = new Date().toISOString(),
): StoredSheet {
  // The number is padded to three digits: 7, on a day that begins with 2027, gives SHT-2027-007,
  // while 1000 keeps its four digits. The sheet is only returned; adding it to the business is up
  // to the caller.
  return {
    id: randomUUID(),
    sheetNo: `SHT-${indiaDay(createdAt).slice(0, 4)}-${String(number).padStart(3, '0')}`,
    status: 'INCOMPLETE',
    createdBySource: 'MANUAL',
    areaSqInches: areaOf(details.sizeInches),
    createdAt,
    updatedAt: createdAt,
    placements: [],
    stageVendors: [],
    moves: [],
    ...details,
  };
}

export function placeOnSheet(
  sheet: StoredSheet,
  { order, item }: { order: StoredOrder; item: StoredItem },
  { multiple, quantityOnSheet, areaSqInches }: Pick<StoredPlacement, 'multiple' | 'quantityOnSheet' | 'areaSqInches'>,
  deed: Deed,
): StoredPlacement {
  // The sheet keeps just the item's id. The order is needed for its journey, and the item's own
  // stage stays as it is.
  const id = randomUUID();
  const placement = { id, orderItemId: item.id, multiple, quantityOnSheet, areaSqInches, dueDate: null };
  sheet.placements.push(placement);
  tellOrder(sheet, placement, { order, item }, deed, 'Put on a sheet', { eventType: 'SHEET_ASSIGNED' });
  return placement;
}

/** Gives plates or printing to a vendor. */
export function assignSheetWork(
  orders: readonly StoredOrder[],
  sheet: StoredSheet,
  { vendorName, ...work }: Omit<StoredSheetWork, 'id' | 'assignedAt'> & { vendorName: string },
  deed: Deed,
): void {
  // The vendor's name is split off from the stored work and goes only into the journey entries.
  sheet.stageVendors.push({ id: randomUUID(), assignedAt: deed.at ?? new Date().toISOString(), ...work });
  for (const { placement, ...found } of itemsOn(orders, sheet)) {
    const event = { eventType: 'SHEET_STAGE_VENDOR_ASSIGNED', stage: work.stage, vendorName };
    tellOrder(sheet, placement, found, deed, 'Vendor chosen', event);
  }
}

/** Sends a sheet on, and its items with it. Those that are already leaving the house stay as they are. */
export function moveSheet(
  orders: readonly StoredOrder[],
  sheet: StoredSheet,
  status: SheetStatus,
  deed: Deed,
): StoredOrder[] {
  // The old status has to be read here, before it is overwritten below, because the journey
  // entries tell what the sheet moved from.
  const { id: _, status: fromSheetStatus, sheetNo, gsm, sizeInches, quantity, placements } = sheet;
  const movedAt = deed.at ?? new Date().toISOString();
  // Holds the new status together with the sheet's other values at this moment, so later changes
  // to the sheet leave the recorded move alone.
  const snapshot = { sheetNo, gsm, sizeInches, quantity, status, itemCount: placements.length };
  sheet.moves.push({ id: randomUUID(), movedAt, movedBy: deed.fullName, ...snapshot });
  sheet.status = status;
  sheet.updatedAt = movedAt;
  // Gives one order per placement, so an order with two items on the sheet is returned twice.
  return itemsOn(orders, sheet).map(({ placement, order, item }) => {
    // Set before the journey entry is written, which reads the stage from the item and so shows
    // the new one. A locked or cancelled item keeps its stage but still gets its entry.
    if (!item.dispatchLocked && !item.cancelledAt) item.itemProductionStage = SHEET_STAGE_FOR_ITEM[status];
    const event = { eventType: 'SHEET_STATUS_CHANGED', fromSheetStatus, sheetStatus: status };
    tellOrder(sheet, placement, { order, item }, deed, `Sheet moved to ${status}`, event);
    return order;
  });
}

/** Closes the printed sheets of which every item is ready. */
export function finishSheets({ orders, sheets }: Business, deed: Deed): void {
  for (const sheet of sheets) {
    // Also true when no item is found, so an empty sheet in PROCESSING is closed as well.
    const isReady = itemsOn(orders, sheet).every(({ item }) => item.itemProductionStage === 'READY_FOR_DISPATCH');
    if (sheet.status === 'PROCESSING' && isReady) moveSheet(orders, sheet, 'DONE', deed);
  }
}

export function itemsOn(orders: readonly StoredOrder[], { placements }: StoredSheet) {
  // Results follow the order of the placements. A placement whose item is in none of the given
  // orders yields nothing.
  return placements.flatMap((placement) =>
    orders.flatMap((order) => {
      const item = order.items.find(({ id }) => id === placement.orderItemId);
      return item ? [{ placement, order, item }] : [];
    }),
  );
}

function tellOrder(
  sheet: StoredSheet,
  { quantityOnSheet, multiple }: StoredPlacement,
  { order, item }: { order: StoredOrder; item: StoredItem },
  { at, ...user }: Deed,
  reason: string,
  event: StatusLogDetails,
): void {
  const metadata: StatusLogDetails = {
    sheetNo: sheet.sheetNo,
    productName: item.productName,
    quantityOnSheet,
    multiple,
    sheetQuantity: sheet.quantity,
    actualPrintedQuantity: sheet.actualPrintedQuantity,
    sheetSize: sheet.sizeInches,
    sheetGsm: sheet.gsm,
    sheetPrinting: sheet.printing,
    itemStage: item.itemProductionStage,
    ...event,
  };
  // Without a time the key must be left out altogether: an undefined one would overwrite the
  // current time that the journey entry gets by default.
  noteInJourney(order, user, { reason, metadata, ...(at && { changedAt: at }) });
}

/** The area that the items on a sheet take. */
export function usedArea({ placements }: Pick<StoredSheet, 'placements'>): number {
  const area = placements.reduce((total, { areaSqInches }) => total + areaSqInches, 0);
  // Rounding to two decimals removes the remainders of adding fractions: 0.1 and 0.2 give 0.3.
  return Math.round(area * 100) / 100;
}

/** The pieces of an item that no sheet prints yet. */
export function unplacedPieces(sheets: readonly StoredSheet[], { id, quantity }: StoredItem): number {
  const placed = sheets.flatMap(({ placements }) => placements).filter(({ orderItemId }) => orderItemId === id);
  // Falls below 0 when sheets hold more than was ordered: 500 pieces with 300 and 250 placed give
  // -50.
  return quantity - placed.reduce((total, { quantityOnSheet }) => total + quantityOnSheet, 0);
}

/** Width times height of "18x23"; 0 for what can't be read. */
export function areaOf(size: string): number {
  // "18X23" gives 414. A lone "18" gets a height of 0, and text that is no number makes the
  // product NaN, which the fallback turns into 0.
  const [width = 0, height = 0] = size.toLowerCase().split(/[x*×]/).map(Number);
  return width * height || 0;
}
