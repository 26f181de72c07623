import type { ReactNode } from 'react';
import type { PrintSheetItem } from '#app/business/production/sheets.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { inchText } from './sheet-texts.ts';

type ItemsOnSheetProps = {
  items: readonly PrintSheetItem[];
  /** What can be done with an item. */
  children?: (item: PrintSheetItem) => ReactNode;
};

/** What stands on a sheet. */
export function ItemsOnSheet({ items, children }: ItemsOnSheetProps) {
  return (
    <section className="flex flex-col gap-1">
      <h3 className="font-semibold text-slate-900">Items on sheet</h3>
      {items.length === 0 && <p className="text-slate-500">No items placed yet.</p>}
      <ul className="flex flex-col divide-y divide-slate-100">
        {items.map((item) => (
          <Boundary key={item.id} around={(note) => <li>{note}</li>}>
            <li className="flex items-center gap-3 py-1.5">
              <PlacedItem item={item} />
              {children?.(item)}
            </li>
          </Boundary>
        ))}
      </ul>
    </section>
  );
}

function PlacedItem({ item: { orderItem, multiple, quantityOnSheet } }: { item: PrintSheetItem }) {
  const { product, order } = orderItem;
  return (
    <div className="flex min-w-0 flex-1 flex-wrap items-center gap-x-4 gap-y-0.5">
      <p className="min-w-0 flex-1 basis-52 break-words">
        <strong className="font-semibold text-slate-900">{product.name}</strong>
        <span className="block text-slate-600 text-xs">
          {order.orderNumber} — {order.customer.businessName}
        </span>
      </p>
      {order.salesAgent.fullName ? <Badge>{order.salesAgent.fullName}</Badge> : '—'}
      <span className="text-slate-600 text-xs">{inchText(product.sizeInches)}</span>
      <span className="text-slate-600 text-xs">{product.gsm || '—'} GSM</span>
      <span className="font-medium text-slate-900 tabular-nums desk:min-w-32 desk:text-right">
        x{formatNumber(multiple)} · Qty {formatNumber(quantityOnSheet)}
      </span>
    </div>
  );
}
