import { useCallback, useRef, useState } from 'react';
import { type DispatchQueueOrder, readQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import { useLoadByHand } from '#app/foundation/service/read-page.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';

export type Queue = ReturnType<typeof useQueue>;

type LoadedQueue = { orders: readonly DispatchQueueOrder[] | null; choiceFrom: number };

type ReloadOptions = {
  /** Chooses no items again: for a look at what is there, before they are sent or when that may have failed. */
  keepsChoice?: boolean;
};

export const QUEUE_PATH = '/dispatch/orders';

/** The orders that wait to leave. What is shown stays while they are loaded again, and after that failed. */
export function useQueue() {
  const {
    data: remembered = null,
    reload: load,
    error,
    isReloading,
  } = useServiceData(QUEUE_PATH, { enabled: false, remember: 'until-write', accept: readOrders });
  const [{ orders, choiceFrom }, setLoaded] = useState<LoadedQueue>({ orders: remembered, choiceFrom: 0 });
  const newest = useRef(0);
  /** The first of the loads under way that choose all items again; 0 for none. */
  const choosing = useRef(0);

  const reload = useCallback(
    async ({ keepsChoice = false }: ReloadOptions = {}): Promise<readonly DispatchQueueOrder[] | null> => {
      newest.current += 1;
      const own = newest.current;
      if (!keepsChoice) choosing.current ||= own;
      const { data, isSuccess } = await load();
      const loaded = isSuccess && data ? data : null;
      if (own === newest.current) {
        // Another list each time, even when nothing in it has changed: the cards begin anew with every load.
        if (loaded) setLoaded({ orders: [...loaded], choiceFrom: choosing.current });
        choosing.current = 0;
      }
      return loaded;
    },
    [load],
  );
  useLoadByHand((isAgain) => reload({ keepsChoice: isAgain }));

  return {
    /** Null until they are loaded. */
    orders,
    /** All of their items are chosen, except what was held back from this load on. */
    choiceFrom,
    /** How many loads have begun. */
    countLoads: useCallback(() => newest.current, []),
    error: error && (isRefusal(error.status) ? 'Could not load dispatch queue' : 'Network error.'),
    isReloading,
    /** Gives what was loaded; null when that failed. */
    reload,
  };
}

function isRefusal(status: number | null): boolean {
  return status !== null && status >= 400;
}

export function readOrders(answer: Partial<DispatchQueueOrder>[]): DispatchQueueOrder[] {
  return asList(answer).map(readQueueOrder);
}
