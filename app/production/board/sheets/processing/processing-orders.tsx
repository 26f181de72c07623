/*
 * Shows the lines in processing with their filters, as cards or as a table. The lines pass through
 * `filterLines` and then `useLeavingRows`, and what comes out is drawn. `propsOf` joins each line
 * with its instructions, vendor and busy state, so that card and row get the same. Chosen filters
 * live in the list view named "processing", chosen vendors in `useProcessingVendors`.
 */
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { useLeavingRows } from '#app/foundation/ui/presses/use-leaving-rows.ts';
import { BoardList } from '#app/production/board/board-list.tsx';
import { EmptyList } from '#app/production/board/empty-list.tsx';
import { useItemActions } from '#app/production/board/items/item-actions.tsx';
import { useInstructions } from '#app/production/board/sheets/use-instructions.ts';
import { countUnread } from '#app/production/board/unread-records.ts';
import type { Board } from '#app/production/board/use-board.ts';
import { LineCard } from './line-card.tsx';
import type { LineRowProps } from './line-controls.tsx';
import { LineFilters } from './line-filters.tsx';
import { LINE_COLUMNS, LINE_HEADINGS, LineTableRow } from './line-table.tsx';
import { type ChosenLineFilters, filterLines, type ProcessingLine } from './processing-lines.ts';
import { useProcessingVendors } from './use-processing-vendors.ts';

type ProcessingOrdersProps = { lines: readonly ProcessingLine[]; board: Board };

/**
 * Serves both as the starting state and as what "Clear" goes back to. An empty text keeps every
 * line.
 */
const ALL: ChosenLineFilters = { search: '', sheet: '', product: '', gsm: '', size: '', vendor: '' };

/**
 * The id of the item on the sheet, not of the order item: an order item may be on several sheets,
 * and its id would then stand for more than one row.
 */
const idOf = ({ item }: ProcessingLine) => item.id;

/** The printed items that are being finished, until they are ready. */
export function ProcessingOrders({ lines, board }: ProcessingOrdersProps) {
  const { isBusy } = useItemActions();
  const [filters, setFilters] = useListView('processing', ALL);
  const { vendorOf, chooseVendor } = useProcessingVendors(board);
  // A text, so that equal filters give an equal view even when the object is a new one.
  const view = JSON.stringify(filters);
  // The vendor filter needs `vendorOf`, since the line itself doesn't say who finishes it.
  const kept = useLeavingRows(filterLines(lines, filters, vendorOf), view, idOf);
  const vendors = board.vendors.data ?? [];

  const instructions = useInstructions(board);
  // Looks at all lines, also those filtered out: while one is on its way to "ready", the buttons
  // of all rows are disabled.
  const isMarking = lines.some(({ item }) => isBusy('stage', item.orderItem.id));
  const propsOf = (line: ProcessingLine): LineRowProps => ({
    mark: kept.markOf(idOf(line)),
    line,
    instructions: instructions.get(line.item.orderItem.id),
    vendors,
    vendorId: vendorOf(line.item.orderItem.id),
    // Stored by order item, so an item that is on two sheets has one vendor in both rows.
    onVendor: (vendorId) => chooseVendor(line.item.orderItem.id, vendorId),
    isMarking,
  });

  // The unfiltered lines are tested, so filters without a hit don't remove the filter bar they
  // would be cleared with. Rows that are still kept after the last line has gone also hold back
  // the empty text.
  if (lines.length === 0 && kept.rows.length === 0) {
    // Nothing is shown while some sheets count as unread, as "all ready" might then be untrue.
    return countUnread(board.sheets) === 0 && <EmptyList>All items are ready for dispatch.</EmptyList>;
  }
  return (
    <div className="flex flex-col gap-3">
      <LineFilters
        lines={lines}
        vendors={vendors}
        chosen={filters}
        onChoose={(change) => setFilters({ ...filters, ...change })}
        onClear={() => setFilters(ALL)}
      />
      <BoardList
        label="Items in processing"
        rows={kept.rows}
        view={view}
        idOf={idOf}
        orderNoOf={({ item }) => item.orderItem.order.orderNumber}
        card={(line) => <LineCard {...propsOf(line)} />}
        headings={LINE_HEADINGS}
        columns={LINE_COLUMNS}
        tableRow={(line) => <LineTableRow {...propsOf(line)} />}
      />
    </div>
  );
}
