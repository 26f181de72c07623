import { useState } from 'react';
import type { PrintSheet } from '#app/business/production/sheets.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Dialog } from '#app/foundation/ui/dialog.tsx';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import { TextField } from '#app/foundation/ui/text-field.tsx';
import { saveSheet } from '#app/production/board/sheets/sheet-requests.ts';
import { reportFailure } from '#app/production/board/sheets/stored-sheets.ts';
import type { Board } from '#app/production/board/use-board.ts';
import { readSheetForm, SheetFields, type SheetForm } from './sheet-fields.tsx';

type EditSheetDialogProps = { sheet: PrintSheet; board: Board; onClose: () => void };

export function EditSheetDialog({ sheet, board, onClose }: EditSheetDialogProps) {
  const [sheetNo, setSheetNo] = useState(sheet.sheetNo);
  const [form, setForm] = useState<SheetForm>(() => {
    const { gsm, quality, quantity, actualPrintedQuantity, sizeInches, printing } = sheet;
    return { gsm, quality, quantity, actualPrintedQuantity, sizeInches, printing: printing || 'SINGLE_SIDE' };
  });

  const save = async () => {
    const details = readSheetForm(form);
    if (!details || !sheetNo.trim()) return showMessage('Fill sheet number, GSM, quantity and size');
    const answer = await saveSheet(sheet.id, { sheetNo, ...details });
    if (!answer.ok) return reportFailure(board, answer, 'Failed');
    const { body } = answer;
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
