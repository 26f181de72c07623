/*
 * Lists the created sheets as cards and keeps one edit dialog for all of them, beside the list. A
 * card opens it with its own sheet; the other props pass through to the cards unchanged.
 */
import type { PrintSheet } from '#app/business/production/sheets.ts';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { useOpenDialog } from '#app/foundation/ui/windows/use-open-dialog.ts';
import { isCreated } from '#app/production/board/sheets/find-sheets.ts';
import { SheetList } from '#app/production/board/sheets/sheet-list.tsx';
import { CreatedSheet, type CreatedSheetProps } from './created-sheet.tsx';

const EditSheetDialog = late(
  async () => (await import('#app/production/board/sheets/details/edit-sheet-dialog.tsx')).EditSheetDialog,
);

type CreatedSheetsProps = Omit<CreatedSheetProps, 'sheet' | 'mark' | 'onEdit'> & {
  sheets: readonly PrintSheet[];
  search: string;
};

/** The sheets that are being filled with items. */
export function CreatedSheets({ sheets, search, ...common }: CreatedSheetsProps) {
  const editing = useOpenDialog<PrintSheet>();
  // Takes the sheet from the current list, so that an open dialog follows a reload. It looks
  // through all sheets, not just the created ones, so a change of stage doesn't lose it; if the id
  // is gone, the sheet as it was on opening stays.
  const edited = sheets.find(({ id }) => id === editing.subject?.id) ?? editing.subject;
  return (
    <>
      <SheetList sheets={sheets.filter(isCreated)} search={search} nothing="No sheets in this stage.">
        {(sheet, mark) => <CreatedSheet {...common} sheet={sheet} mark={mark} onEdit={() => editing.open(sheet)} />}
      </SheetList>
      {edited && <EditSheetDialog sheet={edited} board={common.board} onClose={editing.close} />}
    </>
  );
}
