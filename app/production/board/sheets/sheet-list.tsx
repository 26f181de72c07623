import type { ReactNode } from 'react';
import type { PrintSheet } from '#app/business/production/sheets.ts';
import { Boundary } from '#app/foundation/ui/boundary.tsx';
import { useGrowingList } from '#app/foundation/ui/use-growing-list.ts';
import { EmptyList } from '#app/production/board/empty-list.tsx';
import { searchSheets } from './find-sheets.ts';

type SheetListProps = {
  sheets: readonly PrintSheet[];
  search: string;
  /** Said when the search finds none. */
  nothing: string;
  /** The card of a sheet: an `<li>`. */
  children: (sheet: PrintSheet) => ReactNode;
};

/** The sheets that the search finds, a card each. */
export function SheetList({ sheets, search, nothing, children }: SheetListProps) {
  const found = searchSheets(sheets, search);
  const { shown, end } = useGrowingList(found, search);
  return (
    <>
      {found.length === 0 && <EmptyList>{nothing}</EmptyList>}
      <ul className="flex flex-col gap-3">
        {shown.map((sheet) => (
          <Boundary key={sheet.id} what={sheet.sheetNo} around={(note) => <li>{note}</li>}>
            {children(sheet)}
          </Boundary>
        ))}
      </ul>
      <div ref={end} />
    </>
  );
}
