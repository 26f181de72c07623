import { useCallback, useEffect, useRef, useState } from 'react';
import type { OrderListRow } from '#app/business/orders/orders.ts';
import { NOTHING_SELECTED, selectedOrders, toggleSelection } from './selection.ts';

/** The ticks on the ready orders. They outlast a reload, and the page clears them with the tab. */
export function useDispatchSelection(readyOrders: readonly OrderListRow[]) {
  const [selection, setSelection] = useState(NOTHING_SELECTED);
  const latestOrders = useRef(readyOrders);
  useEffect(() => {
    latestOrders.current = readyOrders;
  });
  const orders = selectedOrders(selection.ticked, readyOrders);
  return {
    ...selection,
    orders,
    /** The ids of `orders`, in the order of ticking. */
    orderIds: [...selection.ticked.keys()].filter((id) => orders.some((order) => order.id === id)),
    toggle: useCallback(
      (order: OrderListRow) => setSelection((before) => toggleSelection(before, latestOrders.current, order)),
      [],
    ),
    clear: useCallback(() => setSelection(NOTHING_SELECTED), []),
    /** After a batch has left. Ticks that were made for the next one meanwhile stay. */
    clearSent: (orderIds: readonly string[]) =>
      setSelection((latest) => (orderIds.some((id) => latest.ticked.has(id)) ? NOTHING_SELECTED : latest)),
  };
}
