import { useCallback, useEffect, useRef, useState } from 'react';
import { type DispatchQueueOrder, readQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';

export type Queue = ReturnType<typeof useQueue>;

/** The orders that wait to leave. What is shown stays while they are loaded again, and after that failed. */
export function useQueue() {
  const {
    reload: load,
    error,
    isReloading,
  } = useServiceData('/dispatch/orders', { enabled: false, accept: readOrders });
  const [orders, setOrders] = useState<readonly DispatchQueueOrder[] | null>(null);
  const newest = useRef(0);

  const reload = useCallback(async () => {
    newest.current += 1;
    const own = newest.current;
    const { data, isSuccess } = await load();
    // Another list each time, even when nothing in it has changed: the cards begin anew with every load.
    if (isSuccess && data && own === newest.current) setOrders([...data]);
  }, [load]);
  useEffect(() => {
    reload();
  }, [reload]);

  return {
    /** Null until they are loaded. */
    orders,
    error: error && (isRefusal(error.status) ? 'Could not load dispatch queue' : 'Network error.'),
    isReloading,
    reload,
  };
}

function isRefusal(status: number | null): boolean {
  return status !== null && status >= 400;
}

function readOrders(answer: Partial<DispatchQueueOrder>[]): DispatchQueueOrder[] {
  return asList(answer).map(readQueueOrder);
}
