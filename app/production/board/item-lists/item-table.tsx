import type { ReactNode } from 'react';
import { BoardTable } from '#app/production/board/board-table.tsx';
import type { ItemRowProps } from './item-row.ts';

type ItemTableProps = Pick<ItemRowProps, 'list' | 'canUndo'> & { children: ReactNode };

/** The table of items. */
export function ItemTable({ list, canUndo, children }: ItemTableProps) {
  return (
    <BoardTable
      headings={
        <>
          <th>Order</th>
          <th>Age</th>
          {/* With all columns there is only room for the product. */}
          <th className={list === 'all' ? undefined : 'w-[15%]'}>Customer</th>
          <th>Agent</th>
          <th className="w-1/4">Product Category &amp; Details</th>
          <th className="amount">Qty</th>
          {list === 'all' && <th>Type</th>}
          <th>Stage</th>
          <th>Schedule</th>
          <th>Sheets</th>
          <th>Files</th>
          <th>Upload</th>
          {hasActions({ list, canUndo }) && <th>Action</th>}
        </>
      }
    >
      {children}
    </BoardTable>
  );
}

/** On the list of all items the way back stands with the type. */
export function hasActions({ list, canUndo }: Pick<ItemRowProps, 'list' | 'canUndo'>): boolean {
  return list === 'inhouse' && canUndo;
}

export function columnCount(view: Pick<ItemRowProps, 'list' | 'canUndo'>): number {
  return 11 + Number(view.list === 'all') + Number(hasActions(view));
}
