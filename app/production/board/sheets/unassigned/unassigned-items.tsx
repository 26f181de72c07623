import { useMemo, useState } from 'react';
import { Boundary } from '#app/foundation/ui/boundary.tsx';
import { useGrowingList } from '#app/foundation/ui/use-growing-list.ts';
import { usePhoneLayout } from '#app/foundation/ui/use-phone-layout.ts';
import { EmptyList } from '#app/production/board/empty-list.tsx';
import type { Placing } from '#app/production/board/sheets/placing/use-placing.ts';
import { ItemFilters } from './item-filters.tsx';
import { WaitingCard } from './waiting-card.tsx';
import { type ChosenFilters, filterItems, searchItems, type WaitingItem } from './waiting-items.ts';
import { WAITING_COLUMNS, WaitingTable, WaitingTableRow } from './waiting-table.tsx';

type UnassignedItemsProps = { items: readonly WaitingItem[]; search: string; placing: Placing };

const ALL: ChosenFilters = { Product: '', Size: '', GSM: '', Sides: '' };

/** The items that wait for a sheet. */
export function UnassignedItems({ items, search, placing }: UnassignedItemsProps) {
  const isPhone = usePhoneLayout();
  const [filters, setFilters] = useState(ALL);
  /** The sheet that was chosen for an item, by the item's id. */
  const [chosen, setChosen] = useState<Record<string, string>>({});
  const found = useMemo(() => searchItems(items, search), [items, search]);
  const left = filterItems(found, filters);
  const { shown, end } = useGrowingList(left, JSON.stringify([search, filters]));
  const propsOf = (waiting: WaitingItem) => ({
    waiting,
    placing,
    chosenId: chosen[waiting.item.id] ?? '',
    onChoose: (itemId: string, sheetId: string) => setChosen((before) => ({ ...before, [itemId]: sheetId })),
  });

  if (items.length === 0) return <EmptyList>All sheet items are fully assigned.</EmptyList>;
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
      {left.length === 0 && <EmptyList>No items match these filters.</EmptyList>}
      {left.length > 0 && isPhone && (
        <ul className="flex flex-col gap-3">
          {shown.map((waiting) => (
            <Boundary key={waiting.item.id} what={waiting.order.orderNo} around={(note) => <li>{note}</li>}>
              <WaitingCard {...propsOf(waiting)} />
            </Boundary>
          ))}
        </ul>
      )}
      {left.length > 0 && !isPhone && (
        <WaitingTable>
          {shown.map((waiting) => (
            <Boundary
              key={waiting.item.id}
              what={waiting.order.orderNo}
              around={(note) => (
                <tr>
                  <td colSpan={WAITING_COLUMNS}>{note}</td>
                </tr>
              )}
            >
              <WaitingTableRow {...propsOf(waiting)} />
            </Boundary>
          ))}
        </WaitingTable>
      )}
      <div ref={end} />
    </div>
  );
}
