import { useState } from 'react';
import { type PrintSheet, readPrintSheet } from '#app/business/production/sheets.ts';
import { saveWhole } from '#app/foundation/service/save-whole.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Dialog } from '#app/foundation/ui/dialog.tsx';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import { TextField } from '#app/foundation/ui/text-field.tsx';
import { type SheetDetails, saveSheet } from '#app/production/board/sheets/sheet-requests.ts';
import { reportFailure } from '#app/production/board/sheets/stored-sheets.ts';
import type { Board } from '#app/production/board/use-board.ts';
import { readSheetForm, SheetFields, type SheetForm } from './sheet-fields.tsx';

type EditSheetDialogProps = { sheet: PrintSheet; board: Board; onClose: () => void };

export function EditSheetDialog({ sheet, board, onClose }: EditSheetDialogProps) {
  const [before] = useState(() => detailsOf(sheet));
  const [sheetNo, setSheetNo] = useState(before.sheetNo);
  const [form, setForm] = useState<SheetForm>(before);

  const save = async () => {
    const details = readSheetForm(form);
    if (!details || !sheetNo.trim()) return showMessage('Fill sheet number, GSM, quantity and size');
    const saved = await saveWhole({
      path: '/production/sheets',
      accept: (sheets: PrintSheet[]) => detailsOf(asList(sheets).find(({ id }) => id === sheet.id) ?? sheet),
      before,
      edited: { ...details, sheetNo },
      write: (whole) => saveSheet(sheet.id, whole),
    });
    if (!saved.ok) return reportFailure(board, saved);
    const { body } = saved;
    if (body?.id) board.changeSheet(sheet.id, () => body);
    else board.sheets.reload();
    onClose();
  };

  return (
    <Dialog
      title="Edit Sheet"
      onClose={onClose}
      onSubmit={save}
      actions={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <Button type="submit" tone="primary">
            Save Changes
          </Button>
        </>
      }
    >
      <TextField label="Sheet Number" required placeholder="SHT-2026-001" value={sheetNo} onChange={setSheetNo} />
      <SheetFields
        form={form}
        onChange={(change) => setForm((before) => ({ ...before, ...change }))}
        unprinted="Blank = planned qty"
      />
    </Dialog>
  );
}

/** What can be changed of a sheet, and is sent whole. */
function detailsOf(sheet: PrintSheet): SheetDetails & Pick<PrintSheet, 'sheetNo'> {
  const { sheetNo, gsm, quality, quantity, actualPrintedQuantity, sizeInches, printing } = readPrintSheet(sheet);
  return { sheetNo, gsm, quality, quantity, actualPrintedQuantity, sizeInches, printing: printing || 'SINGLE_SIDE' };
}
