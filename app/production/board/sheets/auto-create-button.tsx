/*
 * Asks first, then has the service fill sheets in one request, and tells how many were made. The
 * run and the busy mark share the key 'organize', so the button shows busy for its own run.
 */
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { askQuestion, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import type { Board } from '#app/production/board/use-board.ts';
import { autoOrganizeSheets } from './sheet-requests.ts';
import { reportFailure } from './stored-sheets.ts';

type AutoCreateButtonProps = { board: Board; onCreated: () => void };

/** Has the service make sheets of the waiting items. */
export function AutoCreateButton({ board, onCreated }: AutoCreateButtonProps) {
  const { run, isBusy } = useLongRuns('sheets');
  const organize = async () => {
    if (!(await askQuestion('Auto create ERP sheets and assign compatible unassigned items now?'))) return;
    const answer = await autoOrganizeSheets();
    // A failure ends here, so `onCreated` and the success message are for an accepted request
    // only.
    if (!answer.ok) return reportFailure(board, answer, 'Auto Create ERP Sheets', 'Auto sheet organize failed');
    onCreated();
    // Not awaited: the message below may show before the new sheets are in the list.
    board.reload();
    // An answer without a body or a count reads as 0.
    showMessage(`ERP auto sheets created: ${answer.body?.created ?? 0}`);
  };
  return (
    <Button
      tone="own"
      busy={isBusy('organize')}
      onClick={() => run('organize', organize)}
      className="bg-green-700 text-white hover:bg-green-800"
    >
      <span className="phone:hidden">Auto Create ERP Sheets</span>
      <span className="desk:hidden">Auto Create</span>
    </Button>
  );
}
