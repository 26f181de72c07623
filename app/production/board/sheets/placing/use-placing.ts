/*
 * Leads an item on to a sheet in two steps. `openPlacement` reads the sheets, checks that the item
 * still fits and opens the dialog; `place` sends the chosen placement and brings the board up to
 * date. Both run under the order item's id in the same `useBusy`, so `isPlacing` answers for
 * either step.
 */
import type { PrintSheet } from '#app/business/production/sheets.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { watchWaiting } from '#app/foundation/ui/page/gone-on.ts';
import { useOpenDialog } from '#app/foundation/ui/windows/use-open-dialog.ts';
import { type Placement, placeOnSheet } from '#app/production/board/sheets/sheet-requests.ts';
import { reportFailure, storedSheets } from '#app/production/board/sheets/stored-sheets.ts';
import type { Board } from '#app/production/board/use-board.ts';
import { fitOnSheet, type PlaceableItem, piecesOnSheets } from './placing.ts';

export type Placing = ReturnType<typeof usePlacing>;

/** Puts items on sheets, from any list of the tab: first the question how often, then the request. */
export function usePlacing(board: Board) {
  const dialog = useOpenDialog<{ sheet: PrintSheet; item: PlaceableItem }>();
  const { run, isBusy } = useBusy();

  return {
    dialog,
    /** Whether the item is being placed; without one, whether any is. */
    isPlacing: isBusy,

    openPlacement: (sheetId: string, item: PlaceableItem) =>
      run(item.id, async () => {
        // Has to be taken before the sheets are read, as it is asked after that wait whether the
        // dialog is still wanted.
        const isAwaited = watchWaiting();
        const sheets = await storedSheets(board.sheets.reloadIfOld);
        const sheet = sheets?.find(({ id }) => id === sheetId);
        if (!sheets || !sheet) return;
        // The pieces are counted over all sheets, not just the chosen one, since the balance is
        // what no sheet prints yet. An item that is on none counts as 0.
        const { problem } = fitOnSheet(sheet, item, piecesOnSheets(sheets).get(item.id) ?? 0);
        if (problem) showMessage(problem);
        else if (isAwaited()) dialog.open({ sheet, item });
      }),

    /** `stored` are the sheets as they have just been read. */
    place: (sheetId: string, placement: Placement, stored: readonly PrintSheet[]) =>
      run(placement.orderItemId, async () => {
        // Counts the item on the target sheet alone, so that a placement on another sheet isn't
        // taken for this one. When a reload brings no data, the count is 0 and can't exceed
        // `before`.
        const piecesThere = (sheets: readonly PrintSheet[] = []) =>
          piecesOnSheets(sheets.filter(({ id }) => id === sheetId)).get(placement.orderItemId) ?? 0;
        const before = piecesThere(stored);
        // Tells from fresh sheets whether the request took effect: with 1000 pieces before and
        // 2000 now, it did.
        const wasDone = async () => piecesThere((await board.sheets.reload()).data) > before;
        const answer = await placeOnSheet(sheetId, placement, wasDone);
        if (!answer.ok) return reportFailure(board, answer, 'Place on Sheet');
        const { sheet, item } = answer.body ?? {};
        // Without both ids there is nothing to merge into the board, so the sheets are read again
        // instead.
        if (!sheet?.id || !item?.id) return board.sheets.reload();
        // An item of the same id is taken out before the new one is added, so it never stands on
        // the sheet twice. The used area stays as it was if the answer lacks it.
        board.changeSheet(sheetId, ({ usedAreaSqInches, items }) => ({
          usedAreaSqInches: sheet.usedAreaSqInches ?? usedAreaSqInches,
          items: [...items.filter(({ id }) => id !== item.id), item],
        }));
      }),
  };
}
