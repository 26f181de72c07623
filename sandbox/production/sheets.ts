/*
 * Keeps the press sheets: creates them by hand or automatically, edits and deletes them, moves
 * them through their statuses and books outside work on them. Requests about one sheet start with
 * findSheet and refuse before anything is written, so a refusal leaves the records alone.
 * Hand-made and automatic sheets both take their numbers from nextNumber, and readDetails checks
 * the fields for creating and editing alike. The history isn't kept apart but gathered from the
 * moves of the sheets.
 */
import { PAPER_QUALITIES, SHEET_WORK_STAGES, type SheetStatus } from '#app/business/production/vocabularies.ts';
import type { SheetDetails } from '#app/production/board/sheets/sheet-requests.ts';
import { stepProblem } from '#app/production/records/sheet-chain.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { customerOf, followItems } from '#sandbox/business/orders.ts';
import { areaOf, assignSheetWork, itemsOn, moveSheet, newSheet, usedArea } from '#sandbox/business/print-sheets.ts';
import type { Business, StoredSheet } from '#sandbox/business/records.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { organizeSheets } from './organize-sheets.ts';
import { sheetView } from './sheet-view.ts';

/** The press sheets that order items share: their paper, their way through the house, and the outside work on them. */
export const sheets: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const { showSheet } = sheetView(store);

  on('GET', '/production/sheets', () => business.sheets.map(showSheet));

  on('POST', '/production/sheets', ({ body }) => {
    // readDetails throws on a bad body before the sheet is put in the list.
    const sheet = newSheet(nextNumber(business), readDetails(body));
    // New sheets go to the front, in the same array that the other requests read.
    business.sheets.unshift(sheet);
    return showSheet(sheet);
  });

  on('POST', '/production/sheets/auto-organize', ({ user }) => {
    // organizeSheets gets the first free number, and the sheets it returns are added here
    // together, in their own order.
    const made = organizeSheets(business, nextNumber(business), user);
    business.sheets.unshift(...made);
    return { created: made.length };
  });

  on('GET', '/production/sheets/history', ({ query }) => {
    const page = Number(query.get('page') ?? 1);
    const limit = Number(query.get('limit') ?? 50);
    const search = (query.get('search') ?? '').toLowerCase();
    // Sheets are searched first, then their moves are joined and narrowed to one target status.
    // Without toStatus nothing matches. Newest come first by comparing the times as text, which
    // needs them all in the same ISO form.
    const moves = business.sheets
      .filter((sheet) => holds(sheet, search))
      .flatMap((sheet) => sheet.moves)
      .filter(({ status }) => status === query.get('toStatus'))
      .sort((a, b) => b.movedAt.localeCompare(a.movedAt));
    // Page 2 with a limit of 50 takes the moves at index 50 to 99, while total counts the moves of
    // all pages.
    return {
      items: moves.slice((page - 1) * limit, page * limit).map((move) => ({
        id: move.id,
        createdAt: move.movedAt,
        changedBy: { fullName: move.movedBy },
        _itemCount: move.itemCount,
        metadata: {
          sheetNo: move.sheetNo,
          sheetGsm: move.gsm,
          sheetSize: move.sizeInches,
          sheetQuantity: move.quantity,
        },
      })),
      total: moves.length,
      page,
    };
  });

  on('PATCH', '/production/sheets/:id', ({ params, body }) => {
    const sheet = findSheet(business, params.id);
    if (!isOpen(sheet)) throw new Refusal(409, `${sheet.sheetNo} is already on its way to print.`);
    // This has to come before body.sheetNo is read: it refuses a null body, on which the next line
    // would fail.
    const details = readDetails(body);
    const sheetNo = String(body.sheetNo ?? '').trim();
    if (!sheetNo) throw new Refusal(400, 'A sheet needs a number.');
    // The sheet itself is left out of the comparison, so it can be saved with its number
    // unchanged.
    if (business.sheets.some((other) => other !== sheet && other.sheetNo === sheetNo)) {
      throw new Refusal(409, `There is already a sheet ${sheetNo}.`);
    }
    // Items were accepted for this paper weight, so neither it nor the quantity may change under
    // them. Size, quality and printing still can.
    const isFilled = sheet.placements.length > 0;
    if (isFilled && (details.gsm !== sheet.gsm || details.quantity !== sheet.quantity)) {
      throw new Refusal(409, 'Take the items off this sheet before its GSM or quantity changes.');
    }
    const areaSqInches = areaOf(details.sizeInches);
    if (areaSqInches < usedArea(sheet)) throw new Refusal(409, 'The items on this sheet need more space.');
    // Object.assign writes to the stored sheet, and so this is where the edit takes effect. The
    // answer leaves out the items and stage vendors, which an edit doesn't touch.
    const {
      items: _,
      stageVendors: __,
      ...changed
    } = showSheet(Object.assign(sheet, details, { sheetNo, areaSqInches, updatedAt: new Date().toISOString() }));
    return changed;
  });

  on('DELETE', '/production/sheets/:id', ({ params }) => {
    const sheet = findSheet(business, params.id);
    // An incomplete sheet can go whoever made it, but a complete one only if it was organized
    // automatically.
    if (sheet.status !== 'INCOMPLETE' && !(sheet.status === 'COMPLETE' && sheet.createdBySource === 'AUTO')) {
      throw new Refusal(409, 'Only incomplete sheets or AUTO complete sheets can be deleted.');
    }
    // Its placements go with it, and so the items wait again.
    business.sheets.splice(business.sheets.indexOf(sheet), 1);
  });

  on('PATCH', '/production/sheets/:id/status', ({ params, body, user }) => {
    const sheet = findSheet(business, params.id);
    const status = String(body?.status);
    // stepProblem gives the reason why a step is not allowed, or nothing if it is. Staying in the
    // same status is refused separately, so it adds no move.
    const problem = stepProblem(sheet.status, status);
    if (problem) throw new Refusal(409, problem);
    if (status === sheet.status) throw new Refusal(409, `${sheet.sheetNo} is already in ${status}.`);
    // moveSheet runs once and returns the orders to go through, and each of them is then followed
    // up with its items.
    for (const order of moveSheet(business.orders, sheet, status as SheetStatus, user)) followItems(order, user);
  });

  on('POST', '/production/sheets/:id/stage-vendors', ({ params, body, user }) => {
    const sheet = findSheet(business, params.id);
    const { stage, vendorId, cost, description = '' } = body ?? {};
    const vendor = business.vendors.find(({ id }) => id === vendorId);
    if (!vendor) throw new Refusal(400, 'This vendor no longer exists.');
    if (!SHEET_WORK_STAGES.includes(stage)) throw new Refusal(400, 'This is no outside work on a sheet.');
    // Rounding to paise must not change the cost: 12.5 becomes 1250 and again 12.5, but 12.341
    // becomes 1234 and then 12.34, and is refused. Numbers sent as text are refused as well.
    if (typeof cost !== 'number' || !(cost > 0) || Math.round(cost * 100) / 100 !== cost) {
      throw new Refusal(400, 'The cost must be an amount in rupees and paise.');
    }
    const work = { stage, vendorId, vendorName: vendor.name, cost, description: String(description) };
    assignSheetWork(business.orders, sheet, work, user);
  });

  /** Whether the sheet, an order, a customer or a product on it is searched. */
  function holds(sheet: StoredSheet, search: string): boolean {
    // Only these texts are put in lower case below, so the search has to arrive in lower case
    // already.
    const texts = itemsOn(business.orders, sheet).flatMap(({ order, item }) => [
      order.orderNo,
      customerOf(business, order).businessName,
      item.productName,
    ]);
    return [sheet.sheetNo, ...texts].some((text) => text.toLowerCase().includes(search));
  }
};

export function findSheet(business: Business, id: unknown): StoredSheet {
  const sheet = business.sheets.find((candidate) => candidate.id === id);
  if (!sheet) throw new Refusal(404, 'This sheet no longer exists.');
  return sheet;
}

/** Until it is given to the press. */
export function isOpen({ status }: StoredSheet): boolean {
  // Decides whether a sheet can be edited and whether items can be taken off it.
  return status === 'INCOMPLETE' || status === 'COMPLETE';
}

function nextNumber({ sheets }: Business): number {
  // Takes the digits at the end of each sheet number and adds one to the highest: with S-9 and
  // S-12 the next is 13. A number without digits at its end counts as 0, and without sheets the
  // result is 1.
  return 1 + Math.max(0, ...sheets.map(({ sheetNo }) => Number(/\d+$/.exec(sheetNo)?.[0] ?? 0)));
}

function readDetails(body: Record<string, unknown> | null): SheetDetails {
  // A null body leaves all fields undefined, so the first check refuses it.
  const { gsm, quality, quantity, actualPrintedQuantity = null, sizeInches, printing } = body ?? {};
  // Numbers must come as numbers: 300 passes, while '300', 0 and 2.5 don't. As a type guard it
  // also lets the return below use the values without casts.
  const isCount = (value: unknown): value is number =>
    typeof value === 'number' && Number.isInteger(value) && value > 0;
  if (!isCount(gsm)) throw new Refusal(400, 'The GSM must be a whole number.');
  if (!isCount(quantity)) throw new Refusal(400, 'The quantity must be a whole number.');
  if (actualPrintedQuantity !== null && !isCount(actualPrintedQuantity)) {
    throw new Refusal(400, 'The printed quantity must be a whole number.');
  }
  // An area of 0 or none means that the size couldn't be read.
  if (typeof sizeInches !== 'string' || !areaOf(sizeInches)) throw new Refusal(400, 'Write the size like 18x23.');
  if (!Object.hasOwn(PAPER_QUALITIES, String(quality))) throw new Refusal(400, 'This is no paper of the house.');
  return { gsm, quantity, actualPrintedQuantity, sizeInches, quality: String(quality), printing: String(printing) };
}
