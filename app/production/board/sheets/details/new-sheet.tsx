/*
 * Holds the button and the dialog that create a sheet. The typed form lives beside the dialog
 * instead of inside it, which is why closing doesn't lose it. Submitting checks the form, sends it
 * through `useSendNew`, and only after success empties the form, closes the dialog and puts the
 * new sheet at the head of the board's list. Without an id in the answer the list is reloaded
 * instead.
 */
import { useState } from 'react';
import { type PrintSheet, readPrintSheet } from '#app/business/production/sheets.ts';
import { holdsSent } from '#app/foundation/service/holds-sent.ts';
import { readRecords } from '#app/foundation/service/read-fields.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useSendNew } from '#app/foundation/service/use-send-new.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { useKeptText } from '#app/foundation/ui/unsaved/use-kept-text.ts';
import { isChanged } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { createSheet, type SheetDetails } from '#app/production/board/sheets/sheet-requests.ts';
import { reportFailure } from '#app/production/board/sheets/stored-sheets.ts';
import type { Board } from '#app/production/board/use-board.ts';
import { readSheetForm, SheetFields, type SheetForm } from './sheet-fields.tsx';

/**
 * Both the starting form and the measure for unsaved text: a form equal to this counts as
 * unchanged. Defaults for quality and printing belong here, so that they don't pass for something
 * typed.
 */
const EMPTY: SheetForm = {
  gsm: null,
  quality: 'MAPLITHO',
  quantity: null,
  actualPrintedQuantity: null,
  sizeInches: '',
  printing: 'SINGLE_SIDE',
};

/** Opens a dialog for a new sheet. What is typed there stays until it is saved, also while the dialog is closed. */
export function NewSheet({ board }: { board: Board }) {
  const [isOpen, setIsOpen] = useState(false);
  const [form, setForm] = useState(EMPTY);
  const { run, isBusy } = useBusy();
  const close = () => setIsOpen(false);
  // Two ways out: the Cancel button goes through this one, which knows whether something was
  // typed, while the dialog's own `onClose` just hides it.
  const cancel = useKeptText(isChanged(EMPTY, form), "The new sheet hasn't been created yet.", { isOpen, close });
  const { reload, reloadIfOld } = board.sheets;
  // Gets the list's reload functions and `holdsSent` to compare with what was sent, as a request
  // to create can fail after the sheet has already been stored.
  const sendNew = useSendNew<PrintSheet, SheetDetails>({
    isBegun: isOpen,
    list: { reload, reloadIfOld },
    isSent: holdsSent,
  });

  const addSheet = async () => {
    // Null while the GSM, the quantity or the size is missing; nothing is sent then.
    const details = readSheetForm(form);
    if (!details) return showMessage('Fill GSM, quantity and size');
    const sent = await sendNew(details, () => createSheet(details));
    // Leaves the form filled and the dialog open, so the same details can be sent again.
    if (!sent.ok) return reportFailure(board, sent, 'New sheet');
    setForm(EMPTY);
    close();
    // The empty lists come after the spread and so win over whatever the answer holds for them: a
    // sheet just made has no items or stage vendors.
    const sheet = readPrintSheet({ ...sent.body, items: [], stageVendors: [] });
    // A reload may have brought the sheet in already, so its id is filtered out before it goes in
    // front. With B new, a list of B and A becomes B, A and not B, B, A.
    if (sheet.id) board.sheets.change((list) => [sheet, ...readRecords(list).filter(({ id }) => id !== sheet.id)]);
    else reload();
  };

  return (
    <>
      {/* Opened again while one is being saved, it would lose what is typed next. */}
      <Button tone="primary" busy={isBusy()} onClick={() => setIsOpen(true)}>
        + New Sheet
      </Button>
      {isOpen && (
        <Dialog
          title="Create New Sheet"
          onClose={close}
          keepsText
          onSubmit={() => run('save', addSheet)}
          actions={
            <>
              <Button onClick={cancel}>Cancel</Button>
              <Button type="submit" tone="primary">
                Create Sheet
              </Button>
            </>
          }
        >
          <SheetFields
            form={form}
            onChange={(change) => setForm((before) => ({ ...before, ...change }))}
            unprinted="Optional"
          />
        </Dialog>
      )}
    </>
  );
}
