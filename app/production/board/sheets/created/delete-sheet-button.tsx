/*
 * Deletes a sheet in a fixed order: ask the person, check that the sheet is still as seen, send
 * the request, then drop the row. Each step that fails or is declined ends the run, so the list
 * changes only after an accepted answer.
 */
import type { PrintSheet } from '#app/business/production/sheets.ts';
import { hasGone } from '#app/foundation/service/has-gone.ts';
import { readRecords } from '#app/foundation/service/read-fields.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { deleteSheet } from '#app/production/board/sheets/sheet-requests.ts';
import { isSheetAsSeen, reportFailure, titleOf } from '#app/production/board/sheets/stored-sheets.ts';
import type { Board } from '#app/production/board/use-board.ts';

/** Does away with a sheet. Its items wait for another one. */
export function DeleteSheetButton({ sheet, board }: { sheet: PrintSheet; board: Board }) {
  const { id, sheetNo } = sheet;
  const { run, isBusy } = useBusy();
  const remove = async () => {
    const question = `Delete sheet ${sheetNo}? Assigned items will become unassigned again.`;
    if (!(await askQuestion(question, { yes: 'Delete', danger: true }))) return;
    if (!(await isSheetAsSeen(board, sheet))) return;
    // The callback loads the sheets again and tells whether this id is gone from them, which shows
    // from the stored list whether the deletion took place.
    const answer = await deleteSheet(id, async () => hasGone(await board.sheets.reload(), id));
    if (!answer.ok) return reportFailure(board, answer, titleOf(sheet), 'Delete failed');
    // Takes the row out by id at once, without waiting for another load.
    board.sheets.change((list) => readRecords(list).filter((sheet) => sheet.id !== id));
  };
  return (
    <Button small busy={isBusy()} onClick={() => run('delete', remove)}>
      Delete
    </Button>
  );
}
