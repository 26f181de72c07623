/*
 * Shows the items of a sheet with a button on each that takes it off again. A removal runs in a
 * fixed order: the user confirms, the sheet is compared with what is stored, the request is sent,
 * and then the board is brought up to date. The board is patched from the answer where that names
 * the sheet, and reloaded otherwise.
 */
import { LoaderCircle, Trash2 } from 'lucide-react';
import type { PrintSheet } from '#app/business/production/sheets.ts';
import { hasGone } from '#app/foundation/service/has-gone.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { ItemsOnSheet } from '#app/production/board/sheets/items-on-sheet.tsx';
import { removeFromSheet } from '#app/production/board/sheets/sheet-requests.ts';
import { isSheetAsSeen, reportFailure, titleOf } from '#app/production/board/sheets/stored-sheets.ts';
import type { Board } from '#app/production/board/use-board.ts';

/** What stands on a sheet, and the way off it. */
export function PlacedItems({ sheet, board }: { sheet: PrintSheet; board: Board }) {
  // Keyed by the item's id, so only the button of the item being removed turns and is disabled.
  const { run, isBusy } = useBusy();
  const remove = async (id: string) => {
    if (!(await askQuestion('Remove this item from sheet?', { yes: 'Remove', danger: true }))) return;
    // It may be on the press by now.
    if (!(await isSheetAsSeen(board, sheet))) return;
    // The second argument finds out whether the item is already off: it reloads the board and
    // looks for the id among the items of all sheets. A reload without data is passed on as no
    // success, so that it can't be taken for a board without items.
    const answer = await removeFromSheet(id, async () => {
      const { data } = await board.sheets.reload();
      return hasGone({ data: data?.flatMap(({ items }) => items), isSuccess: data !== undefined }, id);
    });
    if (!answer.ok) return reportFailure(board, answer, titleOf(sheet), 'Failed to remove item');
    // The answer may have no body; `sheetId` is then undefined and the board is reloaded below.
    const { sheetId, sheet: left } = answer.body ?? {};
    if (sheetId) {
      // The used area comes from the answer where it has one and otherwise keeps its old value,
      // while the item is filtered out in either case.
      board.changeSheet(sheetId, ({ usedAreaSqInches, items }) => ({
        usedAreaSqInches: left?.usedAreaSqInches ?? usedAreaSqInches,
        items: items.filter((item) => item.id !== id),
      }));
    } else {
      await board.sheets.reload();
    }
  };

  return (
    <ItemsOnSheet items={sheet.items} board={board}>
      {({ id, orderItem }) => (
        <IconButton
          label={`Remove ${orderItem.product.name} from the sheet`}
          disabled={isBusy(id)}
          onClick={() => run(id, () => remove(id))}
        >
          {isBusy(id) ? (
            <LoaderCircle className="size-4 animate-spin" aria-hidden />
          ) : (
            <Trash2 className="size-4" aria-hidden />
          )}
        </IconButton>
      )}
    </ItemsOnSheet>
  );
}
