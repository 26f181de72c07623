/*
 * Puts order items on press sheets, takes them off and sets their due dates. Adding checks the
 * sheet, the item and the free space before placeOnSheet runs, so a refused request leaves the
 * sheet as it was. The requests about an item already placed find it through findPlacement, by the
 * placement's own id and not the order item's. Answers to adding and removing carry the used area,
 * measured after the change.
 */
import { indiaDay } from '#app/foundation/text/dates.ts';
import type { PlaceableItem } from '#app/production/board/sheets/placing/placing.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { customerOf } from '#sandbox/business/orders.ts';
import { placeOnSheet, unplacedPieces, usedArea } from '#sandbox/business/print-sheets.ts';
import type { StoredPlacement, StoredSheet } from '#sandbox/business/records.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { waitingItems } from './organize-sheets.ts';
import { findOpenItem } from './production-orders.ts';
import { sheetView } from './sheet-view.ts';
import { findSheet, isOpen } from './sheets.ts';

/** The order items on press sheets. */
export const sheetItems: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const { showItem } = sheetView(store);

  // The weight arrives as text and is compared as a number, so '300' finds items of 300. Without
  // one, Number(null) gives 0 and no item of a real paper weight matches.
  on('GET', '/production/sheets/placeable-items', ({ query }): PlaceableItem[] =>
    waitingItems(business)
      .filter(({ item }) => item.gsm === Number(query.get('gsm')))
      .map(({ order, item }) => ({
        id: item.id,
        productName: item.productName,
        orderNo: order.orderNo,
        customerName: customerOf(business, order).businessName,
        openSizeInches: item.size,
        quantity: item.quantity,
      })),
  );

  on('POST', '/production/sheets/:id/items', ({ params, body, user }) => {
    const sheet = findSheet(business, params.id);
    const { orderItemId, multiple, quantityOnSheet, areaSqInches } = body ?? {};
    // This also refuses items that are cancelled, locked for dispatch or in an order outside
    // production.
    const found = findOpenItem(business, orderItemId);
    const { item } = found;
    // Adding is allowed one step longer than removing: a sheet in SETTING still takes items but no
    // longer gives them up.
    if (!isOpen(sheet) && sheet.status !== 'SETTING') throw new Refusal(409, `${sheet.sheetNo} is already printed.`);
    if (item.productionCategory !== 'SHEET_PRODUCTION') {
      throw new Refusal(409, `${item.productName} is not printed on shared sheets.`);
    }
    if (item.gsm !== sheet.gsm) throw new Refusal(409, `${item.productName} needs paper of ${item.gsm} GSM.`);
    if (!Number.isInteger(multiple) || multiple < 1) throw new Refusal(400, 'An item stands on a sheet at least once.');
    // The count is taken over all sheets, since an order's pieces can be split between several.
    const needed = unplacedPieces(business.sheets, item);
    // With 400 pieces needed, 400 passes and 401 is refused. The negated comparison also catches a
    // missing quantity, which a plain "<= 0" would let through.
    if (!(quantityOnSheet > 0) || quantityOnSheet > needed) {
      throw new Refusal(409, `Only ${needed} pieces of ${item.productName} are left to print.`);
    }
    // Half a square inch for the fractions of many small items.
    if (!(areaSqInches > 0) || usedArea(sheet) + areaSqInches > sheet.areaSqInches + 0.5) {
      throw new Refusal(409, `${sheet.sheetNo} has no space for this.`);
    }
    const placement = placeOnSheet(sheet, found, { multiple, quantityOnSheet, areaSqInches }, user);
    return { sheet: { id: sheet.id, usedAreaSqInches: usedArea(sheet) }, item: showItem(placement) };
  });

  on('DELETE', '/production/sheets/sheet-items/:id', ({ params }) => {
    const { sheet, placement } = findPlacement(params.id);
    if (!isOpen(sheet)) throw new Refusal(409, `${sheet.sheetNo} is already on its way to print.`);
    // The placement is the very object from the sheet's list, so indexOf finds it. The list is
    // changed in place, and the used area below is already the smaller one.
    sheet.placements.splice(sheet.placements.indexOf(placement), 1);
    return { sheetId: sheet.id, sheet: { usedAreaSqInches: usedArea(sheet) } };
  });

  on('PATCH', '/production/sheets/sheet-items/:id/due-date', ({ params, body }) => {
    const { placement } = findPlacement(params.id);
    const day = body?.dueDate ?? null;
    if (day !== null && indiaDay(day) !== day) throw new Refusal(400, 'The schedule date is not a date.');
    // Null clears the date. The sheet's status isn't asked for here, so the date can change even
    // after printing.
    placement.dueDate = day && `${day}T00:00:00.000Z`;
  });

  function findPlacement(id: unknown): { sheet: StoredSheet; placement: StoredPlacement } {
    // Goes through the sheets until one holds the placement. The sheet is returned with it because
    // removal needs its status and its list.
    for (const sheet of business.sheets) {
      const placement = sheet.placements.find((candidate) => candidate.id === id);
      if (placement) return { sheet, placement };
    }
    throw new Refusal(404, 'This item is no longer on the sheet.');
  }
};
