/*
 * Narrows the waiting items in two steps, first by the board's search and then by the chosen
 * filters, and lists what is left as cards or table rows. Filters are kept through `useListView`,
 * while the sheet picked for each item is held here and handed down to its card or row.
 */
import { useMemo, useState } from 'react';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { BoardList } from '#app/production/board/board-list.tsx';
import { EmptyList } from '#app/production/board/empty-list.tsx';
import type { Placing } from '#app/production/board/sheets/placing/use-placing.ts';
import { ItemFilters } from './item-filters.tsx';
import { WaitingCard } from './waiting-card.tsx';
import { type ChosenFilters, filterItems, searchItems, type WaitingItem } from './waiting-items.ts';
import { WAITING_COLUMNS, WAITING_HEADINGS, WaitingTableRow } from './waiting-table.tsx';

type UnassignedItemsProps = {
  items: readonly WaitingItem[];
  /** False when an order couldn't be read. */
  areAllKnown: boolean;
  search: string;
  placing: Placing;
};

/**
 * An empty text means no restriction, as `filterItems` skips such entries. It serves as the
 * starting state and as what Clear goes back to.
 */
const ALL: ChosenFilters = { Product: '', Size: '', GSM: '', Sides: '' };

/** The items that wait for a sheet. */
export function UnassignedItems({ items, areAllKnown, search, placing }: UnassignedItemsProps) {
  const [filters, setFilters] = useListView('waiting', ALL);
  /** The sheet that was chosen for an item, by the item's id. */
  const [chosen, setChosen] = useState<Record<string, string>>({});
  // Kept apart from `left`, because the choices for size, GSM and sides come from what the search
  // finds, before any filter is applied.
  const found = useMemo(() => searchItems(items, search), [items, search]);
  const left = filterItems(found, filters);
  const propsOf = (waiting: WaitingItem) => ({
    waiting,
    placing,
    chosenId: chosen[waiting.item.id] ?? '',
    // Builds on the state before it, so a choice for one item keeps those of the others.
    onChoose: (itemId: string, sheetId: string) => setChosen((before) => ({ ...before, [itemId]: sheetId })),
  });

  // With an order unread, an empty list proves nothing, so nothing is shown instead of the good
  // news.
  if (items.length === 0) return areAllKnown && <EmptyList>All sheet items are fully assigned.</EmptyList>;
  // If the search finds 12 of 40 items and the filters leave 5, the bar says 5/40.
  return (
    <div className="flex flex-col gap-3">
      <ItemFilters
        items={items}
        found={found}
        chosen={filters}
        onChoose={(change) => setFilters({ ...filters, ...change })}
        onClear={() => setFilters(ALL)}
      >
        {left.length}/{items.length}
      </ItemFilters>
      {left.length === 0 ? (
        <EmptyList>No items match these filters.</EmptyList>
      ) : (
        <BoardList
          label="Items without a sheet"
          rows={left}
          view={JSON.stringify([search, filters])}
          idOf={({ item }) => item.id}
          orderNoOf={({ order }) => order.orderNo}
          card={(waiting) => <WaitingCard {...propsOf(waiting)} />}
          headings={WAITING_HEADINGS}
          columns={WAITING_COLUMNS}
          tableRow={(waiting) => <WaitingTableRow {...propsOf(waiting)} />}
        />
      )}
    </div>
  );
}
