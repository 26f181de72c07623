import type { OrderListRow } from '#app/business/orders/orders.ts';
import { ProductDetails } from '#app/business/orders/product-details.tsx';
import { formatMoney } from '#app/foundation/text/money.ts';
import { SuperEditLink } from '#app/orders/list/row-actions/super-edit-link.tsx';
import { ItemBadge } from './item-badge.tsx';
import { ItemSpecs } from './item-specs.tsx';
import { productNames } from './order-figures.ts';

/** Three columns in one of the table, where there is room for them; else amount and stage stand over each other. */
export const ITEM_COLUMNS =
  'grid grid-cols-[minmax(0,1fr)_5.5rem] grid-rows-[auto_1fr] gap-x-2 min-w-38 @max-[64rem]/table:min-w-60 @min-[85rem]/table:grid-cols-[minmax(0,1fr)_5.5rem_8rem]';

/** The items of an order in its row: what, for how much, how far. */
export function ItemLines({ order, editsItems }: { order: OrderListRow; editsItems: boolean }) {
  if (!order.itemDetails?.length) {
    return productNames(order).map((name, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: an order may name a product twice.
      <p key={index} className="font-semibold text-slate-900">
        {name}
      </p>
    ));
  }
  return (
    <ul className="@container/items flex flex-col divide-y divide-slate-100">
      {order.itemDetails.map((item) => (
        <li
          key={item.id}
          // Beside many other columns both stand under the details, which would else be one word wide.
          className={`${ITEM_COLUMNS} items-start py-1 first:pt-0 last:pb-0 @max-[14rem]/items:grid-cols-[auto_minmax(0,1fr)]`}
        >
          <div className="row-span-2 min-w-0 text-[11px]/4 text-slate-600 @max-[14rem]/items:col-span-2 @max-[14rem]/items:row-span-1">
            <ProductDetails item={item} compact />
            {!item.variations && <ItemSpecs item={item} />}
          </div>
          <span className="text-right tabular-nums @max-[14rem]/items:text-left">{formatMoney(item.lineTotal)}</span>
          <span className="flex flex-row-reverse items-center gap-0.5 self-start [&_.status-pill]:whitespace-normal [&_.status-pill]:text-center [&_.status-pill]:text-[11px]/3.5">
            <ItemBadge item={item} order={order} />
            <SuperEditLink order={order} item={item} editsItems={editsItems} />
          </span>
        </li>
      ))}
    </ul>
  );
}
