import { useCallback, useState } from 'react';
import type { OrderListRow } from '#app/business/orders/orders.ts';
import { useLoadByHand } from '#app/foundation/service/read-page.ts';
import type { PagedResult } from '#app/foundation/service/request.ts';
import { usePagedList } from '#app/foundation/service/use-paged-list.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import { readOrderRow } from '#app/orders/records/read-order-row.ts';
import { NO_FILTERS, orderQuery } from './filters/order-filters.ts';
import { usePaymentAccounts } from './payments/use-payment-accounts.ts';

/**
 * The two lists of the page, narrowed by the same query, and the accounts that money is received into. The ready orders
 * and the accounts follow the first list, so that they never keep it waiting.
 */
export function useOrderLists(query: string) {
  const all = useOrderPages('/orders', query);
  const ready = useOrderPages('/orders/ready-for-dispatch', all.shownQuery);
  const { reload: reloadAccounts } = usePaymentAccounts().load;
  useLoadByHand(reloadAccounts, all.shownQuery);

  const reloadAll = all.reload;
  const reloadReady = ready.reload;
  /** After a write: reads every page again that is shown. */
  const reload = useCallback(async () => {
    await reloadAll();
    await Promise.all([reloadReady(), reloadAccounts()]);
  }, [reloadAll, reloadReady, reloadAccounts]);

  return {
    all,
    ready,
    reload,
    loadNext: async (list: OrderPages) => {
      await list.loadNext();
      reloadAccounts();
    },
  };
}

export type OrderPages = ReturnType<typeof useOrderPages>;

/** The path of a page of them. */
const orderPage = (path: string, page: number, query: string) => `${path}?page=${page}&${query}`;

/** What the page asks for when it opens. */
export const FIRST_ORDERS = orderPage('/orders', 1, orderQuery(NO_FILTERS, ''));

/** The pages of one list. While those of another query are on their way the earlier rows stay. */
function useOrderPages(path: string, query: string | null) {
  const pages = usePagedList<OrderListRow, PagedResult<OrderListRow>>(
    query === null ? null : (page) => orderPage(path, page, query),
    {
      keepPrevious: true,
      on401: path === '/orders' ? 'end-session' : 'refuse',
      accept: (page) => ({ ...page, data: asList(page.data).map(readOrderRow) }),
    },
  );
  const [shownQuery, setShownQuery] = useState(pages.data ? query : null);
  if (query !== shownQuery && pages.data && !pages.isReloading && !pages.error) setShownQuery(query);
  return {
    ...pages,
    /** The query whose rows are shown; null while there are none. */
    shownQuery,
    /** The rows are still those of another query. */
    isBehind: query !== shownQuery && !pages.error,
  };
}
