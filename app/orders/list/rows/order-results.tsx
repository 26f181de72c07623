import type { OrderListRow } from '#app/business/orders/orders.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { LoadFailure } from '#app/orders/list/load-failure.tsx';
import type { OrderPages } from '#app/orders/list/use-order-lists.ts';
import type { OrderTab } from '#app/orders/list/use-order-tabs.ts';
import { OrderRows, type OrderRowsProps } from './order-rows.tsx';

type OrderResultsProps = Omit<OrderRowsProps, 'orders' | 'emptyText' | 'query'> & {
  /** Undefined until they are loaded. */
  orders: readonly OrderListRow[] | undefined;
  list: OrderPages;
  tab: OrderTab;
  /** The search is still being typed. */
  isTyping: boolean;
  /** Other orders are on their way. */
  isBehind: boolean;
  onLoadNext: () => void;
};

/** The orders that were found, and the way to more of them. */
export function OrderResults({ orders, list, tab, isTyping, isBehind, onLoadNext, ...rest }: OrderResultsProps) {
  if (!orders?.length && isBehind && !isTyping) {
    return <Loading />;
  }
  // It couldn't be loaded, as the page says above.
  if (!orders) return null;
  return (
    <div className="relative isolate flex flex-col gap-3">
      <OrderRows
        {...rest}
        orders={orders}
        query={`${tab} ${list.shownQuery}`}
        emptyText={orders.length > 0 ? '' : isTyping ? 'Searching…' : 'No orders found.'}
      />
      {list.isNextFailed && <LoadFailure list={list} what="the next orders" />}
      {list.hasMore && (
        <Button
          boxes="unused"
          busy={list.isLoadingNext}
          onClick={onLoadNext}
          className="self-center phone:self-stretch"
        >
          Load next 25 orders
        </Button>
      )}
      {/* Dims the earlier orders and keeps presses from them. A style of the list itself would reach every part of it. */}
      {(isTyping || isBehind) && <div className="layer-page absolute inset-0 bg-slate-50/60" />}
    </div>
  );
}
