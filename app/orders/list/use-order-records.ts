import { type QueryFilters, useQueryClient } from '@tanstack/react-query';
import type { OrderListRow } from '#app/business/orders/orders.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';

/**
 * What a panel under an order shows of it. It is read at each opening, since accounts and production change it while
 * the list stays open all day, and again when the order's row tells of another status or payment.
 */
export function useOrderRecords<Item extends object>(
  { id, status, advancePaid }: OrderListRow,
  kind: 'payments' | 'status-logs',
  accept: (records: Item[]) => Item[],
) {
  return useServiceData<Item[]>(`${orderPath(id)}/${kind}`, {
    key: [status, advancePaid],
    on401: 'refuse',
    accept,
    keepPrevious: true,
  });
}

/** Reads anew what is shown of an order, after a write. Its row is for the list to reload. */
export function useReloadOrder(): (orderId: string) => Promise<void> {
  const queryClient = useQueryClient();
  return async (orderId) => {
    const shown: QueryFilters = {
      predicate: ({ queryKey: [path] }) => typeof path === 'string' && path.startsWith(`${orderPath(orderId)}/`),
    };
    // A first answer still on its way may not know of the write, and would be waited for.
    queryClient.cancelQueries(shown, { silent: true });
    await queryClient.invalidateQueries(shown);
  };
}

export function orderPath(orderId: string): string {
  return `/orders/${encodeURIComponent(orderId)}`;
}
