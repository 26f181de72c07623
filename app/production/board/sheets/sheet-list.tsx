/*
 * Filters sheets by the search and draws the matches as a growing list, leaving the look of each
 * card to the caller. Each card has its own boundary, so one that fails to draw is replaced by a
 * note in its `<li>` while the others stay.
 */
import type { ReactNode } from 'react';
import type { PrintSheet } from '#app/business/production/sheets.ts';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import type { RowMark } from '#app/foundation/ui/presses/use-decided-rows.ts';
import { useLeavingRows } from '#app/foundation/ui/presses/use-leaving-rows.ts';
import { EmptyList } from '#app/production/board/empty-list.tsx';
import { searchSheets } from './find-sheets.ts';

type SheetListProps = {
  sheets: readonly PrintSheet[];
  search: string;
  /** Said when the search finds none. */
  nothing: string;
  /** The card of a sheet: an `<li>`. */
  children: (sheet: PrintSheet, mark: RowMark) => ReactNode;
};

/** The sheets that the search finds, a card each. */
export function SheetList({ sheets, search, nothing, children }: SheetListProps) {
  // Rows are told apart by sheet id, and the mark for each card is asked for by that same id.
  const { rows, markOf } = useLeavingRows(searchSheets(sheets, search), search, ({ id }) => id);
  // Works on the rows from the line above, so "nothing found" depends on all rows and not on the
  // part shown. `end` is attached to the empty element below the list.
  const { shown, end } = useGrowingList(rows, search);
  return (
    <>
      {rows.length === 0 && <EmptyList>{nothing}</EmptyList>}
      <ul className="flex flex-col gap-3">
        {shown.map((sheet) => (
          <Boundary key={sheet.id} what={sheet.sheetNo} around={(note) => <li>{note}</li>}>
            {children(sheet, markOf(sheet.id))}
          </Boundary>
        ))}
      </ul>
      <div ref={end} />
    </>
  );
}
