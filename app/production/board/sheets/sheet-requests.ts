/*
 * Holds the requests that create, fill, change and delete print sheets, each a thin wrapper that
 * picks path, body and options. Nothing is kept or changed here: callers get the answer and have
 * to look at it themselves. Two path helpers build the addresses, one from a sheet's id and one
 * from the id of a placement on a sheet.
 */
import type { PrintSheet, PrintSheetItem, SheetStageVendor } from '#app/business/production/sheets.ts';
import type { SheetStatus } from '#app/business/production/vocabularies.ts';
import { type Answer, type RequestOptions, request } from '#app/foundation/service/request.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { sendScheduleDate } from '#app/production/board/items/item-requests.ts';

/** What the service is told of print sheets. */

/** What a person types of a sheet. */
export type SheetDetails = Pick<
  PrintSheet,
  'gsm' | 'quality' | 'quantity' | 'actualPrintedQuantity' | 'sizeInches' | 'printing'
>;

/**
 * The body may be null or lack fields, so callers can't count on a complete sheet.
 */
type SheetAnswer = Promise<Answer<Partial<PrintSheet> | null>>;

export function createSheet(sheet: SheetDetails): SheetAnswer {
  return request('/production/sheets', { json: sheet });
}

/**
 * `wasDone` is the caller's and goes to the request as it is, here and in the placing and removing
 * below.
 */
export function deleteSheet(id: string, wasDone: RequestOptions['wasDone']): Promise<Answer<unknown>> {
  return request(sheetPath(id), { method: 'DELETE', wasDone });
}

/** Has the service put waiting items on new sheets. */
export function autoOrganizeSheets(): Promise<Answer<{ created?: number } | null>> {
  return request('/production/sheets/auto-organize', { method: 'POST' });
}

/** Outside work on a sheet; each is a cost in the books. */
export function addStageVendor(
  sheetId: string,
  work: Pick<SheetStageVendor, 'stage' | 'vendorId' | 'cost'> & { description?: string },
): Promise<Answer<unknown>> {
  return request(sheetPath(sheetId, 'stage-vendors'), { json: work, on401: 'refuse', joinMessages: '\n' });
}

export function sendSheetStatus(
  sheetId: string,
  status: SheetStatus,
  options?: Pick<RequestOptions, 'joinMessages' | 'wasDone'>,
): Promise<Answer<unknown>> {
  // The options come last in the spread, but their type admits only `joinMessages` and `wasDone`,
  // so a caller can't replace the body or `on401`.
  return sendChoice(sheetPath(sheetId, 'status'), { json: { status }, on401: 'refuse', ...options });
}

export type Placement = { orderItemId: string; multiple: number; quantityOnSheet: number; areaSqInches: number };

/**
 * Both parts are optional, and the whole answer may be null as well.
 */
type PlacementAnswer = {
  sheet?: Partial<Pick<PrintSheet, 'id' | 'usedAreaSqInches'>>;
  item?: PrintSheetItem;
};

export function placeOnSheet(
  sheetId: string,
  placement: Placement,
  wasDone: RequestOptions['wasDone'],
): Promise<Answer<PlacementAnswer | null>> {
  // The service calls the order item by both names.
  return request(sheetPath(sheetId, 'items'), { json: { ...placement, productId: placement.orderItemId }, wasDone });
}

/**
 * Names the sheet beside its new used area, since the request itself only knows the placement.
 */
type RemovalAnswer = { sheetId?: string; sheet?: Pick<PrintSheet, 'usedAreaSqInches'> };

/**
 * Takes the id of the placement, not that of the order item or the sheet.
 */
export function removeFromSheet(
  placementId: string,
  wasDone: RequestOptions['wasDone'],
): Promise<Answer<RemovalAnswer | null>> {
  return request(placementPath(placementId), { method: 'DELETE', wasDone });
}

/** When the processing of an item on a sheet is to be done. */
export function saveSheetItemDueDate(placementId: string, day: string): Promise<Answer<unknown>> {
  // The day travels under the name `dueDate`.
  return sendScheduleDate(`${placementPath(placementId)}/due-date`, 'dueDate', day);
}

/**
 * The id is encoded, so "a/b" becomes "a%2Fb" and stays one segment. The part is added as it is
 * and must be a plain path word: "7" with "items" gives /production/sheets/7/items, and without a
 * part nothing follows the id.
 */
export function sheetPath(id: string, part?: string): string {
  return `/production/sheets/${encodeURIComponent(id)}${part ? `/${part}` : ''}`;
}

/**
 * Placements are addressed without their sheet, under a fixed segment where a sheet's id would
 * otherwise stand.
 */
function placementPath(id: string): string {
  return `/production/sheets/sheet-items/${encodeURIComponent(id)}`;
}
