import type { ItemRowProps } from './item-row.ts';

export function ItemHeadings({ list, canUndo }: Pick<ItemRowProps, 'list' | 'canUndo'>) {
  return (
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
      {/* As wide as the rows further down may need them: no column moves while the list grows. */}
      <th className="min-w-32">Schedule</th>
      <th className="min-w-28">Sheets</th>
      <th>Files</th>
      <th>Upload</th>
      {hasActions({ list, canUndo }) && <th>Action</th>}
    </>
  );
}

/** On the list of all items the way back stands with the type. */
export function hasActions({ list, canUndo }: Pick<ItemRowProps, 'list' | 'canUndo'>): boolean {
  return list === 'inhouse' && canUndo;
}

export function columnCount(view: Pick<ItemRowProps, 'list' | 'canUndo'>): number {
  return 11 + Number(view.list === 'all') + Number(hasActions(view));
}
