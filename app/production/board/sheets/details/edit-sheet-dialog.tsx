/*
 * Edits the details of an existing sheet in a dialog. The sheet is reduced to its editable fields,
 * which `useEdit` holds as the form and saves with a PATCH. A successful save replaces the sheet
 * on the board, or reloads the board when the answer has no usable sheet, and then closes the
 * dialog. A failed one is reported and leaves the dialog open with what was typed.
 */
import { type PrintSheet, readPrintSheet } from '#app/business/production/sheets.ts';
import { request } from '#app/foundation/service/request.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { useEdit } from '#app/foundation/ui/forms/use-edit.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { sheetPath } from '#app/production/board/sheets/sheet-requests.ts';
import { reportFailure, titleOf } from '#app/production/board/sheets/stored-sheets.ts';
import type { Board } from '#app/production/board/use-board.ts';
import { readSheetForm, SheetFields, type SheetForm } from './sheet-fields.tsx';

type EditSheetDialogProps = { sheet: PrintSheet; board: Board; onClose: () => void };

/**
 * The shared form has no sheet number, as a new sheet is created without one; here it can be
 * changed, so it is added.
 */
type EditedSheet = SheetForm & Pick<PrintSheet, 'sheetNo'>;

export function EditSheetDialog({ sheet, board, onClose }: EditSheetDialogProps) {
  // `detailsOf` makes both the starting values here and the stored ones in `find`, so the two have
  // the same fields and the same defaults and can be compared.
  const { form, change, save } = useEdit<PrintSheet[], EditedSheet, Partial<PrintSheet>>(detailsOf(sheet), {
    path: '/production/sheets',
    // Picks this sheet out of the list that `path` gives. When it isn't in there, the result is
    // undefined rather than a set of empty details.
    find: (sheets) => {
      const stored = asList(sheets).find(({ id }) => id === sheet.id);
      return stored && detailsOf(stored);
    },
    write: (json) => request(sheetPath(sheet.id), { method: 'PATCH', json }),
  });

  const saveSheetEdit = async () => {
    // The result of `readSheetForm` serves only as a check here, since `save` works from the form
    // itself. The number is checked apart because that function doesn't know it; one of spaces
    // only counts as empty.
    if (!readSheetForm(form) || !form.sheetNo.trim()) return showMessage('Fill sheet number, GSM, quantity and size');
    const saved = await save();
    // Returning before `onClose` is what keeps the dialog and its text for another try.
    if (!saved.ok) return reportFailure(board, saved, titleOf(sheet));
    const { body } = saved;
    // The stored sheet replaces the old one whole, so values that the service set itself arrive
    // too. The reload in the other case isn't awaited, and the dialog closes at once.
    if (body?.id) board.changeSheet(sheet.id, () => body);
    else board.sheets.reload();
    onClose();
  };

  return (
    <Dialog
      title="Edit Sheet"
      onClose={onClose}
      onSubmit={saveSheetEdit}
      actions={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <Button type="submit" tone="primary">
            Save Changes
          </Button>
        </>
      }
    >
      <TextField
        label="Sheet Number"
        required
        placeholder="SHT-2026-001"
        value={form.sheetNo}
        onChange={(sheetNo) => change({ sheetNo })}
      />
      <SheetFields form={form} onChange={change} unprinted="Blank = planned qty" />
    </Dialog>
  );
}

/** What can be changed of a sheet, and is sent whole. */
function detailsOf(sheet: PrintSheet): EditedSheet {
  // A field that should become editable has to be added here and in the returned object, or it
  // never reaches the form.
  const { sheetNo, gsm, quality, quantity, actualPrintedQuantity, sizeInches, printing } = readPrintSheet(sheet);
  // A sheet without a printing value starts as single-sided, so that the select has a choice to
  // show.
  return { sheetNo, gsm, quality, quantity, actualPrintedQuantity, sizeInches, printing: printing || 'SINGLE_SIDE' };
}
