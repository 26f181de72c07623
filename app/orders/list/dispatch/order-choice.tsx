/*
 * Lists the orders of a batch with their number, phone and address, and under each its ready items
 * as tick boxes. `OrderChoice` looks the items up by order id in the loaded map and passes them to
 * `ItemTicks`, which words each line with `itemText`. No tick is kept here: an item is ticked
 * while its id is missing from `heldBack`, and a click only reports that id through `onToggle`.
 */
import { LoaderCircle } from 'lucide-react';
import type { OrderItem, OrderListRow } from '#app/business/orders/orders.ts';
import { readProductionNote } from '#app/business/orders/production-notes.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import type { ReadyItems } from './use-ready-items.ts';

type OrderChoiceProps = {
  orders: readonly OrderListRow[];
  /**
   * The spinner stands only while there is no data and a load runs. During a reload the old ticks
   * stay, and after a failed first load nothing stands below the address.
   */
  ready: { data: ReadyItems | undefined; isReloading: boolean };
  /** The items that stay for a later shipment. */
  heldBack: ReadonlySet<string>;
  onToggle: (itemId: string) => void;
};

/** The orders of the batch, and which of their ready items leave with it. */
export function OrderChoice({ orders, ready, heldBack, onToggle }: OrderChoiceProps) {
  return (
    <div className="divide-y divide-slate-200 rounded-lg border border-slate-200">
      {orders.map(({ id, orderNo, customerPhone, shippingAddress }) => (
        <section key={id} className="flex flex-col gap-1 px-3 py-2">
          <h3 className="font-semibold">{orderNo}</h3>
          {customerPhone && <p className="text-slate-600">📞 {customerPhone}</p>}
          {shippingAddress && <p className="break-words text-slate-600">📍 {shippingAddress}</p>}
          {ready.data ? (
            <ItemTicks items={ready.data.get(id) ?? []} heldBack={heldBack} onToggle={onToggle} />
          ) : (
            ready.isReloading && <LoaderCircle className="size-5 animate-spin text-slate-500" aria-label="Loading" />
          )}
        </section>
      ))}
    </div>
  );
}

type ItemTicksProps = Pick<OrderChoiceProps, 'heldBack' | 'onToggle'> & { items: readonly OrderItem[] };

function ItemTicks({ items, heldBack, onToggle }: ItemTicksProps) {
  if (items.length === 0) return <p className="text-slate-600">No items are ready.</p>;
  return (
    <>
      {items.map((item) => (
        <label key={item.id} className="flex min-h-8 items-center gap-2.5 phone:min-h-11">
          <input
            type="checkbox"
            className="size-4 shrink-0 phone:size-5"
            checked={!heldBack.has(item.id)}
            onChange={() => onToggle(item.id)}
          />
          <span className="min-w-0 break-words">{itemText(item)}</span>
        </label>
      ))}
      {items.length > 1 && (
        <p className="text-slate-500 text-xs">Untick an item to hold it back and submit it separately later.</p>
      )}
    </>
  );
}

/** `Visiting Card 3.5 x 2" 300G ×1,000` */
function itemText({ productName, productionNotes, quantity }: OrderItem): string {
  const size = readProductionNote(productionNotes, 'Size');
  const gsm = readProductionNote(productionNotes, 'GSM');
  // An empty size or GSM is passed on by `&&` as the empty text, so its mark goes with it: with
  // both empty, the line is just `Visiting Card ×1,000`.
  return `${productName}${size && ` ${size}"`}${gsm && ` ${gsm}G`} ×${formatNumber(quantity)}`;
}
