/*
 * Draws the products inside an open order card. An item with `variations` leaves its description
 * to `ProductDetails`, while any other gets its name, specs and artwork notes written here.
 * Quantity and amount follow in both cases, with the edit link and the production stage at the
 * right. An order without item records falls back to the names that `productNames` cuts out of its
 * `products` text.
 */
import type { OrderListItem, OrderListRow } from '#app/business/orders/orders.ts';
import { Instructions, ProductDetails } from '#app/business/orders/product-details.tsx';
import { ITEM_PRODUCTION_STAGES } from '#app/business/production/vocabularies.ts';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { CodeBadge } from '#app/foundation/ui/badge.tsx';
import { SuperEditLink } from '#app/orders/list/row-actions/super-edit-link.tsx';
import { ItemSpecs } from './item-specs.tsx';
import { productNames } from './order-figures.ts';

/** The items of an order on its card, each with the stage that production has brought it to. */
export function CardItems({ order, editsItems }: { order: OrderListRow; editsItems: boolean }) {
  // Missing and empty details end the same way, in the list of names: `products` of "Cards |
  // Flyers" gives two lines.
  const items = order.itemDetails ?? [];
  return (
    <ul className="flex flex-col divide-y divide-slate-100 border-slate-100 border-y">
      {items.map((item) => (
        <li key={item.id} className="flex items-start justify-between gap-3 py-2.5">
          <div className="min-w-0 text-slate-600 text-xs">
            {item.variations ? (
              <ProductDetails item={item} showQuantity={false} />
            ) : (
              <>
                <p className="break-words font-bold text-slate-900">{item.productName}</p>
                <ItemSpecs item={item} />
                <Instructions notes={item.artworkNotes} />
              </>
            )}
            <QuantityAndAmount {...item} />
          </div>
          <span className="flex shrink-0 items-center gap-1">
            <SuperEditLink order={order} item={item} editsItems={editsItems} />
            <CodeBadge code={item.itemProductionStage} table={ITEM_PRODUCTION_STAGES} />
          </span>
        </li>
      ))}
      {items.length === 0 &&
        productNames(order).map((name, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: an order may name a product twice.
          <li key={index} className="py-2.5 font-bold text-slate-900 text-xs">
            {name}
          </li>
        ))}
    </ul>
  );
}

/**
 * Leaves out a zero instead of writing it. `Number` turns 0, "0.00" and null alike into 0, so a
 * quantity of 500 with a line total of 0 shows the quantity alone. `ProductDetails` is told above
 * to hide its own quantity, which would otherwise stand there twice.
 */
function QuantityAndAmount({ quantity, lineTotal }: OrderListItem) {
  return (
    <p className="flex flex-wrap gap-x-3 tabular-nums">
      {Number(quantity) !== 0 && <span>Qty: {formatNumber(quantity)}</span>}
      {Number(lineTotal) !== 0 && <span className="font-medium text-slate-900">{formatMoney(lineTotal)}</span>}
    </p>
  );
}
