/*
 * Loads the items that can be dispatched now for a batch of orders. The query walks the ids in
 * turn, `loadReadyItems` asks for the items of one order, filters and tidies them, and the map is
 * handed out when all are in. One failed answer throws and so fails the whole batch, with no
 * partial map.
 */
import { useQuery } from '@tanstack/react-query';
import type { OrderItem } from '#app/business/orders/orders.ts';
import { readAmount, readText } from '#app/foundation/service/read-fields.ts';
import { request } from '#app/foundation/service/request.ts';
import { asList, LoadError } from '#app/foundation/service/use-service-data.ts';
import { orderPath } from '#app/orders/list/use-order-records.ts';

export type ReadyItems = ReadonlyMap<string, readonly OrderItem[]>;

/** What can leave of each order, by the orders' ids. It is there once every order has been read, one after the other. */
export function useReadyItems(orderIds: readonly string[]) {
  const query = useQuery<ReadyItems, LoadError>({
    queryKey: ['ready-items', ...orderIds],
    queryFn: async ({ signal }) => {
      const items = new Map<string, readonly OrderItem[]>();
      for (const id of orderIds) items.set(id, await loadReadyItems(id, signal));
      return items;
    },
    structuralSharing: false,
  });
  // `isLoading` is true only for a first load without data, `isReloading` for every fetch, the
  // first one included.
  return {
    data: query.data,
    error: query.error,
    isLoading: query.isLoading,
    isReloading: query.isFetching,
    reload: query.refetch,
  };
}

async function loadReadyItems(orderId: string, signal: AbortSignal): Promise<OrderItem[]> {
  const answer = await request<OrderItem[]>(`${orderPath(orderId)}/items`, { on401: 'refuse', signal });
  if (!answer.ok) throw new LoadError(answer.message, answer.status, answer.failure);
  // The filter works on the raw fields; after it, an amount read as null or undefined becomes 0,
  // so sums and texts need no check.
  return asList(answer.body)
    .filter(
      ({ itemProductionStage, dispatchLocked }) => itemProductionStage === 'READY_FOR_DISPATCH' && !dispatchLocked,
    )
    .map((item) => ({
      ...item,
      id: readText(item.id),
      productName: readText(item.productName),
      quantity: readAmount(item.quantity) ?? 0,
      lineTotal: readAmount(item.lineTotal) ?? 0,
      productionNotes: readText(item.productionNotes),
      weightKg: readAmount(item.weightKg) ?? 0,
    }));
}
