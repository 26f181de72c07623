/*
 * Splits the sheets into two tabs: those being printed, and the unfinished items of those already
 * printed. The same `sheets` feed both, so a sheet whose status changes moves from one to the
 * other when new sheets come in. Which tab is open is decided by the caller through `open` and
 * `onOpen`.
 */
import { useMemo } from 'react';
import type { PrintSheet } from '#app/business/production/sheets.ts';
import { KeptTab } from '#app/foundation/ui/lists/kept-tab.tsx';
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { hasWork, isPrinting } from '#app/production/board/sheets/find-sheets.ts';
import type { OpenSheet } from '#app/production/board/sheets/sheet-card.tsx';
import type { Board } from '#app/production/board/use-board.ts';
import { PrintingSheets } from './printing-sheets.tsx';
import { listProcessingLines } from './processing-lines.ts';
import { ProcessingOrders } from './processing-orders.tsx';

/**
 * These are also the ids of the tabs below, so both places change together.
 */
export type ProcessingList = 'printing' | 'orders';

type ProcessingSheetsProps = {
  sheets: readonly PrintSheet[];
  board: Board;
  /**
   * Reaches the printing list only; the orders have a search of their own among their filters.
   */
  search: string;
  openSheet: OpenSheet;
  open: ProcessingList;
  onOpen: (list: ProcessingList) => void;
};

/** The sheets on the press, and the items that come from it. */
export function ProcessingSheets({ sheets, board, search, openSheet, open, onOpen }: ProcessingSheetsProps) {
  // The list gets all of these, while its tab counts just those that `hasWork` accepts, so the
  // number can be smaller than the list.
  const printing = sheets.filter(isPrinting);
  // Remembered by the identity of `sheets`, which spares the sorting when only the search or the
  // open tab changes. A list altered in place would not be noticed.
  const lines = useMemo(() => listProcessingLines(sheets), [sheets]);
  return (
    <div className="flex flex-col gap-3">
      <Tabs
        label="Processing Sheets"
        small
        tabs={[
          { id: 'printing', label: 'Printing Sheets', count: printing.filter(hasWork).length },
          { id: 'orders', label: 'Processing Orders', count: lines.length },
        ]}
        active={open}
        onChange={onOpen}
      >
        <KeptTab isOpen={open === 'printing'}>
          <PrintingSheets sheets={printing} board={board} search={search} openSheet={openSheet} />
        </KeptTab>
        <KeptTab isOpen={open === 'orders'}>
          <ProcessingOrders lines={lines} board={board} />
        </KeptTab>
      </Tabs>
    </div>
  );
}
