/*
 * Collects vendor and cost for the work on a sheet that has no vendor yet, stores each as its own
 * request, and then moves the sheet up to printing. Typed values live in this dialog's state and
 * pass through changeWork; work already stored is only displayed. Submitting checks the input,
 * reloads the sheets, saves the open stages in turn and takes the status steps last. The first
 * failure ends the run, and what was saved before it stays on the board's sheet, so the next
 * submit leaves it out.
 */
import { useState } from 'react';
import type { PrintSheet } from '#app/business/production/sheets.ts';
import { SHEET_WORK_STAGES, type SheetWorkStage } from '#app/business/production/vocabularies.ts';
import { NoVendors } from '#app/business/vendors/no-vendors.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { checkRows } from '#app/foundation/ui/forms/decide-row.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { moveSheet } from '#app/production/board/sheets/move-sheet.ts';
import { addStageVendor } from '#app/production/board/sheets/sheet-requests.ts';
import { reportFailure, sheetFacts, titleOf } from '#app/production/board/sheets/stored-sheets.ts';
import type { Board } from '#app/production/board/use-board.ts';
import { NEXT_SHEET_STATUS } from '#app/production/records/sheet-chain.ts';
import { changeWork, costOf, usualWork, workProblem } from './outside-work.ts';
import { StoredWork, WorkFields } from './work-fields.tsx';

/**
 * The name labels the fieldset and opens the messages of workProblem; the failure is reported when
 * saving that stage fails.
 */
const WORK: Record<SheetWorkStage, { name: string; failure: string }> = {
  PLATE_MAKING: { name: 'Plate Making', failure: 'Failed to save plate making vendor' },
  PRINTING: { name: 'Printing', failure: 'Failed to save printing vendor' },
};

/**
 * The order matters: the submit walks this list once from top to bottom, so a later status has to
 * stand below the one before it.
 */
const STEPS = [
  { status: 'SETTING', failure: 'Failed to move sheet to setting' },
  { status: 'PRINTING', failure: 'Failed to move sheet to printing' },
] as const;

type SheetSettingDialogProps = {
  sheet: PrintSheet;
  board: Board;
  /** Lets a sheet be sent once at a time, also when the dialog was closed meanwhile. */
  run: (send: () => Promise<unknown>) => Promise<void>;
  onClose: () => void;
  /** The sheet is on the press. */
  onPrinting: () => void;
};

/**
 * Who makes the plates of a sheet and who prints it, at what cost; then it goes to print. Each vendor is a cost in the
 * books: after a failure the dialog goes on behind the last step that the service has stored.
 */
export function SheetSettingDialog({ sheet, board, run, onClose, onPrinting }: SheetSettingDialogProps) {
  // Filled once, when the dialog opens. Later changes to the sheet, such as a reload, don't
  // overwrite what was typed.
  const [works, setWorks] = useState(() => usualWork(sheet));

  const submitSheetSetting = async () => {
    // Stages with a stored vendor are left out, as their fields aren't shown and their typed
    // vendor would still be empty.
    const problem = workProblem(openWork(sheet).map((stage) => ({ name: WORK[stage].name, work: works[stage] })));
    if (problem) return showMessage(problem);

    // Starts as the sheet on the screen and is replaced by the reloaded one; the loops below go by
    // this, not by the prop.
    let stored = sheet;
    const reloadIfOld = async () => {
      // Never by what is a few seconds old: a vendor whose answer got lost would be paid twice.
      const { data, isSuccess } = await board.sheets.reload();
      // Keeps the earlier sheet when the reload brings no data or no longer lists it.
      stored = data?.find(({ id }) => id === sheet.id) ?? stored;
      return { data, isSuccess };
    };
    // Has to come before the loops, because the reload it is handed is what brings `stored` up to
    // date. If the sheet doesn't stand, nothing has been sent yet.
    if (!(await checkRows([sheet], { reloadIfOld }, sheetFacts, titleOf)).stand) return;
    // One after the other, so that a failed stage stops those behind it and the status steps too.
    for (const stage of openWork(stored)) {
      // These are the values of the render in which the submit began; typing during the requests
      // doesn't change what is sent.
      const { vendorId, description } = works[stage];
      const cost = costOf(works[stage]) ?? 0;
      // An empty description becomes undefined, which JSON leaves out of the body.
      const answer = await addStageVendor(sheet.id, { stage, vendorId, cost, description: description || undefined });
      if (!answer.ok) return reportFailure(board, answer, titleOf(sheet), WORK[stage].failure);
      const vendor = { name: board.vendors.data?.find(({ id }) => id === vendorId)?.name ?? '' };
      // Puts the saved work on the board's sheet at once. workOn then finds it, so a retry doesn't
      // send this cost again. The stage serves as the entry's id here.
      board.changeSheet(sheet.id, ({ stageVendors }) => ({
        stageVendors: [...stageVendors, { id: stage, stage, vendorId, vendor, cost, description }],
      }));
    }
    // Someone else may have moved it on, and it never goes back.
    let reached = stored.status;
    for (const { status, failure } of STEPS) {
      // Skips a step that isn't next in the chain. A sheet found in SETTING passes over the first
      // step and takes the second; one already in PRINTING takes neither.
      if (NEXT_SHEET_STATUS.get(reached) !== status) continue;
      const answer = await moveSheet(board, stored, status, { joinMessages: '\n' });
      if (!answer.ok) return reportFailure(board, answer, titleOf(sheet), failure);
      // Without this the second step would be compared with the old status and skipped.
      reached = status;
    }
    onClose();
    onPrinting();
    // Not awaited, so the run ends without waiting for the fresh board.
    board.reload();
  };

  return (
    <Dialog
      title="Sheet Setting Details"
      width="medium"
      onClose={onClose}
      onSubmit={() => run(submitSheetSetting)}
      actions={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <Button type="submit" tone="primary">
            Submit and Move to Printing
          </Button>
        </>
      }
    >
      <p className="break-words text-slate-600">{sheet.sheetNo} — Fill plate and printing vendor info</p>
      <FailedLoad loads={{ 'the vendors': board.vendors }} />
      <NoVendors vendors={board.vendors} />
      <div className="grid grid-cols-2 gap-4 sheet:grid-cols-1">
        {SHEET_WORK_STAGES.map((stage) => {
          // Looked up in the prop, so a stage turns from fields into stored work as soon as the
          // board's sheet has its vendor.
          const stored = workOn(sheet, stage);
          return (
            <fieldset key={stage} className="flex min-w-0 flex-col gap-3 rounded-lg border border-slate-200 p-3">
              <legend className="px-1 font-semibold text-slate-900">{WORK[stage].name}</legend>
              {stored ? (
                <StoredWork work={stored} />
              ) : (
                <WorkFields
                  work={works[stage]}
                  vendors={board.vendors.data ?? []}
                  onChange={(change) =>
                    setWorks((before) => ({ ...before, [stage]: changeWork(before[stage], change) }))
                  }
                />
              )}
            </fieldset>
          );
        })}
      </div>
    </Dialog>
  );
}

/** The work that has no vendor yet. */
function openWork(sheet: PrintSheet): SheetWorkStage[] {
  return SHEET_WORK_STAGES.filter((stage) => !workOn(sheet, stage));
}

function workOn({ stageVendors }: PrintSheet, wanted: SheetWorkStage) {
  return stageVendors.find(({ stage }) => stage === wanted);
}
