import { Boundary } from '#app/foundation/ui/boundary.tsx';
import { late } from '#app/foundation/ui/late.tsx';
import { useGrowingList } from '#app/foundation/ui/use-growing-list.ts';
import { useOpenDialog } from '#app/foundation/ui/use-open-dialog.ts';
import { EmptyList } from '#app/production/board/empty-list.tsx';
import { isCreated, searchSheets } from '#app/production/board/sheets/find-sheets.ts';
import type { PrintSheet } from '#app/production/records/sheets.ts';
import { CreatedSheet, type CreatedSheetProps } from './created-sheet.tsx';

const EditSheetDialog = late(
  async () => (await import('#app/production/board/sheets/details/edit-sheet-dialog.tsx')).EditSheetDialog,
);

type CreatedSheetsProps = Omit<CreatedSheetProps, 'sheet' | 'onEdit'> & {
  sheets: readonly PrintSheet[];
  search: string;
};

/** The sheets that are being filled with items. */
export function CreatedSheets({ sheets, search, ...common }: CreatedSheetsProps) {
  const found = searchSheets(sheets.filter(isCreated), search);
  const { shown, end } = useGrowingList(found, search);
  const editing = useOpenDialog<PrintSheet>();
  return (
    <>
      {found.length === 0 && <EmptyList>No sheets in this stage.</EmptyList>}
      <ul className="flex flex-col gap-3">
        {shown.map((sheet) => (
          <Boundary key={sheet.id} what={sheet.sheetNo} around={(note) => <li>{note}</li>}>
            <CreatedSheet {...common} sheet={sheet} onEdit={() => editing.open(sheet)} />
          </Boundary>
        ))}
      </ul>
      <div ref={end} />
      {editing.subject && <EditSheetDialog sheet={editing.subject} board={common.board} onClose={editing.close} />}
    </>
  );
}
