import { useMemo } from 'react';
import type { PrintSheet } from '#app/business/production/sheets.ts';
import { Boundary } from '#app/foundation/ui/boundary.tsx';
import { useGrowingList } from '#app/foundation/ui/use-growing-list.ts';
import { usePhoneLayout } from '#app/foundation/ui/use-phone-layout.ts';
import { EmptyList } from '#app/production/board/empty-list.tsx';
import { ItemCard } from './item-card.tsx';
import { type ItemRowProps, type Placement, placementsOf } from './item-row.ts';
import { columnCount, ItemTable } from './item-table.tsx';
import { ItemTableRow } from './item-table-row.tsx';
import type { ListedItem } from './list-items.ts';

type ItemListProps = Pick<ItemRowProps, 'list' | 'canUndo'> & {
  items: readonly ListedItem[];
  /** What they were found by: other ones begin at the top again. */
  view: string;
  sheets: readonly PrintSheet[] | undefined;
};

/** Items with what is done to them, as a table or on phones as cards. */
export function ItemList({ items, view, sheets, list, canUndo }: ItemListProps) {
  const isPhone = usePhoneLayout();
  const { shown, end } = useGrowingList(items, view);
  const placements = useMemo(() => placementsOf(sheets ?? []), [sheets]);
  const propsOf = (listed: ListedItem): ItemRowProps => ({
    ...listed,
    list,
    canUndo,
    placements: placements.get(listed.item.id) ?? NOWHERE,
  });

  if (items.length === 0) {
    return <EmptyList>No items.</EmptyList>;
  }
  return (
    <>
      {isPhone ? (
        <ul className="flex flex-col gap-3">
          {shown.map((listed) => (
            <Boundary key={listed.item.id} around={(note) => <li>{note}</li>}>
              <ItemCard {...propsOf(listed)} />
            </Boundary>
          ))}
        </ul>
      ) : (
        <ItemTable list={list} canUndo={canUndo}>
          {shown.map((listed) => (
            <Boundary
              key={listed.item.id}
              around={(note) => (
                <tr>
                  <td colSpan={columnCount({ list, canUndo })}>{note}</td>
                </tr>
              )}
            >
              <ItemTableRow {...propsOf(listed)} />
            </Boundary>
          ))}
        </ItemTable>
      )}
      <div ref={end} />
    </>
  );
}

const NOWHERE: readonly Placement[] = [];
