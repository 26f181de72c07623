import { request } from '#app/foundation/service/request.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { settleRow } from '#app/foundation/ui/settle-row.ts';
import { showFailure } from '#app/foundation/ui/show-failure.ts';
import type { FeedbackState, OrderFeedback } from './records.ts';

const PATH = '/feedback';

const readOrders = (orders: OrderFeedback[]) => asList(orders).map((order) => ({ ...order, id: order.orderId }));

/** The orders whose customers are still to be called, or those who have told. Read anew when their tab is opened. */
export function useFeedback(state: FeedbackState, isOpen: boolean) {
  const load = useServiceData<OrderFeedback[], (OrderFeedback & { id: string })[]>(`${PATH}?state=${state}`, {
    accept: readOrders,
    on401: 'refuse',
    enabled: isOpen,
  });
  return {
    load,
    save: async (orderId: string, rating: number, comment: string) => {
      const answer = await request(PATH, { json: { orderId, rating, comment }, on401: 'refuse' });
      const hasLeft = await settleRow(answer, orderId, {
        reload: load.reload,
        remove: (id) => load.change((orders) => orders.filter((order) => order.orderId !== id)),
      });
      if (!answer.ok && !hasLeft) await showFailure(answer, 'Could not save the feedback');
    },
  };
}
