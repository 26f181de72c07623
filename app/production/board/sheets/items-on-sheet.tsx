/*
 * Lists the items on a sheet with their order, customer, agent, paper and pieces. The caller may
 * pass a function as children to put its own control at the end of each row, so the list itself
 * needs no knowledge of what can be done with an item. Instructions are looked up once for the
 * board and handed to each row. Each row has its own boundary, so one that fails to render leaves
 * the others standing.
 */
import type { ReactNode } from 'react';
import { Instructions } from '#app/business/orders/product-details.tsx';
import type { PrintSheetItem } from '#app/business/production/sheets.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import type { Board } from '#app/production/board/use-board.ts';
import { inchText } from './sheet-texts.ts';
import { useInstructions } from './use-instructions.ts';

/**
 * Without `children` the rows are for reading only.
 */
type ItemsOnSheetProps = {
  items: readonly PrintSheetItem[];
  board: Board;
  /** What can be done with an item. */
  children?: (item: PrintSheetItem) => ReactNode;
};

/** What stands on a sheet. */
export function ItemsOnSheet({ items, board, children }: ItemsOnSheetProps) {
  // Looked up by the id of the order item, not by that of its place on the sheet, which serves as
  // the row's key. An item that has none gets undefined.
  const instructions = useInstructions(board);
  return (
    <section className="flex flex-col gap-1">
      <h3 className="font-semibold text-slate-900">Items on sheet</h3>
      {items.length === 0 && <p className="text-slate-500">No items placed yet.</p>}
      <ul className="flex flex-col divide-y divide-slate-100">
        {items.map((item) => (
          <Boundary key={item.id} around={(note) => <li>{note}</li>}>
            <li className="flex items-center gap-3 py-1.5">
              <PlacedItem item={item} instructions={instructions.get(item.orderItem.id)} />
              {children?.(item)}
            </li>
          </Boundary>
        ))}
      </ul>
    </section>
  );
}

type PlacedItemProps = { item: PrintSheetItem; instructions: string | undefined };

/**
 * `multiple` and `quantityOnSheet` belong to this placement, while name, size and GSM come from
 * the ordered product. The same order item can therefore show other numbers on another sheet.
 */
function PlacedItem({ item: { orderItem, multiple, quantityOnSheet }, instructions }: PlacedItemProps) {
  // A missing agent or GSM shows as a dash, so the row keeps its columns.
  const { product, order } = orderItem;
  return (
    <div className="flex min-w-0 flex-1 flex-wrap items-center gap-x-4 gap-y-0.5">
      <div className="min-w-0 flex-1 basis-52 break-words text-slate-600 text-xs">
        <strong className="font-semibold text-slate-900 text-sm">{product.name}</strong>
        <p>
          {order.orderNumber} — {order.customer.businessName}
        </p>
        <Instructions notes={instructions} />
      </div>
      {order.salesAgent.fullName ? <Badge>{order.salesAgent.fullName}</Badge> : '—'}
      <span className="text-slate-600 text-xs">{inchText(product.sizeInches)}</span>
      <span className="text-slate-600 text-xs">{product.gsm || '—'} GSM</span>
      <span className="font-medium text-slate-900 tabular-nums desk:min-w-32 desk:text-right">
        x{formatNumber(multiple)} · Qty {formatNumber(quantityOnSheet)}
      </span>
    </div>
  );
}
