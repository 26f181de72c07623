/*
 * Turns found items into rows for BoardList, which gets both a card and a table row for each.
 * Items pass through useLeavingRows first, and only what it returns is grouped by order, so the
 * row that speaks for an order is one that is really drawn.
 */
import { useMemo } from 'react';
import type { PrintSheet } from '#app/business/production/sheets.ts';
import { useLeavingRows } from '#app/foundation/ui/presses/use-leaving-rows.ts';
import { BoardList } from '#app/production/board/board-list.tsx';
import { EmptyList } from '#app/production/board/empty-list.tsx';
import { ItemCard } from './item-card.tsx';
import { type ItemRowProps, type Placement, placementsOf } from './item-row.ts';
import { columnCount, ItemHeadings } from './item-table.tsx';
import { ItemTableRow } from './item-table-row.tsx';
import { type GroupedItem, groupByOrder, type ListedItem } from './list-items.ts';

type ItemListProps = Pick<ItemRowProps, 'list' | 'canUndo'> & {
  items: readonly ListedItem[];
  /** What they were found by: other ones begin at the top again. */
  view: string;
  /**
   * Undefined counts as no sheets: the items show without places.
   */
  sheets: readonly PrintSheet[] | undefined;
};

/** Items with what is done to them, as a table or on phones as cards. */
export function ItemList({ items, view, sheets, list, canUndo }: ItemListProps) {
  const placements = useMemo(() => placementsOf(sheets ?? []), [sheets]);
  const kept = useLeavingRows(items, view, idOf);
  // The fields are spread, not passed as one object, because groupByOrder makes a new object for
  // each row every time.
  const propsOf = (listed: GroupedItem): ItemRowProps => ({
    ...listed,
    mark: kept.markOf(idOf(listed)),
    list,
    canUndo,
    placements: placements.get(listed.item.id) ?? NOWHERE,
  });

  if (kept.rows.length === 0) {
    return <EmptyList>No items.</EmptyList>;
  }
  return (
    <BoardList
      label="Items"
      rows={groupByOrder(kept.rows)}
      view={view}
      idOf={idOf}
      orderNoOf={({ order }) => order.orderNo}
      card={(listed) => <ItemCard {...propsOf(listed)} />}
      headings={<ItemHeadings list={list} canUndo={canUndo} />}
      columns={columnCount({ list, canUndo })}
      tableRow={(listed) => <ItemTableRow {...propsOf(listed)} />}
    />
  );
}

const idOf = ({ item }: ListedItem) => item.id;

/**
 * One shared array, since a new `[]` on each render would make the memoized rows draw again.
 */
const NOWHERE: readonly Placement[] = [];
