import type { PrintSheet } from '#app/business/production/sheets.ts';
import { SHEET_STATUSES, type SheetStatus } from '#app/business/production/vocabularies.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { CodeSelect } from '#app/foundation/ui/boxes/code-select.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import type { Board } from '#app/production/board/use-board.ts';
import { allowedSheetStatuses, stepProblem } from '#app/production/records/sheet-chain.ts';
import { moveSheet } from './move-sheet.ts';
import { isSheetAsSeen, reportFailure, titleOf } from './stored-sheets.ts';

type SheetStatusSelectProps = {
  sheet: PrintSheet;
  board: Board;
  /** Asks for the outside work that a sheet needs before it is set up. */
  onSetting?: () => void;
  /** The setting is on its way. */
  isSetting?: boolean;
};

/** Where a sheet stands, and the way to its next status. */
export function SheetStatusSelect({ sheet, board, onSetting, isSetting = false }: SheetStatusSelectProps) {
  const { run, isBusy } = useBusy();

  const changeSheetStatus = async (status: SheetStatus) => {
    // A reload can move the sheet on under the open list.
    const problem = stepProblem(sheet.status, status);
    if (problem) return showMessage(problem);
    if (sheet.status === 'COMPLETE' && status === 'SETTING') return onSetting?.();
    if (!(await isSheetAsSeen(board, sheet))) return;
    const answer = await moveSheet(board, sheet, status);
    if (!answer.ok) await reportFailure(board, answer, titleOf(sheet), 'Sheet status update failed');
  };

  return (
    <CodeSelect
      ariaLabel={`Status of sheet ${sheet.sheetNo}`}
      value={sheet.status}
      table={SHEET_STATUSES}
      codes={allowedSheetStatuses(sheet.status)}
      isSaving={isSetting || isBusy()}
      onPick={(status) => run('move', () => changeSheetStatus(status))}
      className="w-32 phone:w-40"
    />
  );
}
