import type { OrderListRow } from '#app/business/orders/orders.ts';
import { type PagedResult, request } from '#app/foundation/service/request.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import { readOrderRow } from '#app/orders/records/read-order-row.ts';
import { NO_FILTERS, orderQuery } from './filters/order-filters.ts';

/**
 * An order as a list of its own, which is always read anew: what a decision about it is checked by. A new order, or another
 * status, moves it out of the pages that the screen has loaded, though it is still there.
 */
export function orderItself({ orderNo, status }: OrderListRow) {
  const query = orderQuery({ ...NO_FILTERS, search: orderNo, status: status === 'DRAFT' ? status : 'ALL' }, '');
  const reload = async () => {
    const answer = await request<PagedResult<OrderListRow>>(`/orders?page=1&${query}`, { on401: 'refuse' });
    return { data: answer.ok ? asList(answer.body.data).map(readOrderRow) : undefined, isSuccess: answer.ok };
  };
  return { reload, reloadIfOld: reload };
}
