/*
 * Draws the orders of an audit in each state of the load: loading, failed, none at all, none that
 * match the search, or a list of cards. It knows nothing of a particular audit: the tab passes
 * itemsOf to reach the items of an order, and a function as children to draw one of them. The id
 * of the open order is held here and not in the cards, so opening one closes the other.
 */
import { CircleCheck } from 'lucide-react';
import { type ReactNode, useState } from 'react';
import type { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { OrderCard } from './order-card.tsx';
import type { AuditedItem, CostAuditOrder } from './records.ts';

type OrderListProps<Order, Item> = {
  load: ReturnType<typeof useServiceData<Order[]>>;
  /** Shown when the order book has no such order. */
  allGood: { title: string; text: string };
  /** What of the loaded orders to list, for a tab with a search. */
  found?: Order[];
  /**
   * Filters nothing: it is named in the text for no matches and passed to useGrowingList. A tab
   * with a search has to hand in found already narrowed down.
   */
  search?: string;
  badge: (order: Order) => ReactNode;
  itemsTitle: string;
  /**
   * Called for every order that is drawn, open or not, so it has to give a list each time.
   */
  itemsOf: (order: Order) => Item[];
  children: (item: Item, order: Order) => ReactNode;
};

/** The orders of an audit: one card an order, and the open one shows its items. */
export function OrderList<Order extends CostAuditOrder, Item extends AuditedItem>(props: OrderListProps<Order, Item>) {
  // Without found, all loaded orders are listed, and none before they are there. The empty states
  // look at load.data as well: 12 loaded and 0 found gives the text for no matches, while 0 loaded
  // gives allGood.
  const { load, allGood, found = load.data ?? [], search = '', badge, itemsTitle, itemsOf, children } = props;
  // An id and not a position, so the same order stays open when a search or a reload moves it. If
  // that order leaves the list, no card is open.
  const [openId, setOpenId] = useState<string | null>(null);
  // Only shown is drawn, which may be fewer than found. The element that end refers to has to stay
  // below the list, as it marks where the list stops.
  const { shown, end } = useGrowingList(found, search);
  return (
    <>
      <FailedLoad loads={{ 'the orders': load }} />
      {load.isLoading && <p className="py-10 text-center text-slate-500">Loading orders…</p>}
      {load.data?.length === 0 && (
        <div className="flex flex-col items-center gap-1 py-10 text-center">
          <CircleCheck className="size-8 text-emerald-600" aria-hidden />
          <p className="font-semibold text-slate-900">{allGood.title}</p>
          <p className="text-slate-500">{allGood.text}</p>
        </div>
      )}
      {load.data && load.data.length > 0 && found.length === 0 && (
        <p className="whitespace-pre-wrap py-10 text-center text-slate-500">No orders match “{search}”</p>
      )}
      <ul className="flex flex-col gap-2">
        {shown.map((order) => (
          <Boundary key={order.id} what={order.orderNo} around={(note) => <li>{note}</li>}>
            {() => (
              <OrderCard
                order={order}
                badge={badge(order)}
                isOpen={order.id === openId}
                onToggle={() => setOpenId(order.id === openId ? null : order.id)}
              >
                <h3 className="font-semibold text-slate-600 text-xs">{itemsTitle}</h3>
                <ul className="divide-y divide-slate-100">
                  {itemsOf(order).map((item, index) => (
                    // biome-ignore lint/suspicious/noArrayIndexKey: an order may hold a product twice, and items keep no state.
                    <li key={index}>{children(item, order)}</li>
                  ))}
                </ul>
              </OrderCard>
            )}
          </Boundary>
        ))}
      </ul>
      <div ref={end} />
    </>
  );
}
