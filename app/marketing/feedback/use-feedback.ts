import { useQueryClient } from '@tanstack/react-query';
import { request } from '#app/foundation/service/request.ts';
import { asPlainList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { decideRow } from '#app/foundation/ui/forms/decide-row.ts';
import { showFailure } from '#app/foundation/ui/messages/show-failure.ts';
import type { FeedbackState, OrderFeedback } from './records.ts';

const PATH = '/feedback';
const pathOf = (state: FeedbackState) => `${PATH}?state=${state}`;

/** The list knows its rows by their orders. */
export type OrderToAsk = OrderFeedback & { id: string };

const readOrders = (orders: OrderFeedback[]): OrderToAsk[] =>
  asPlainList(orders).map((order) => ({ ...order, id: order.orderId }));

/** The orders whose customers are still to be called, or those who have told. Read anew when their tab is opened. */
export function useFeedback(state: FeedbackState, isOpen: boolean) {
  const load = useServiceData<OrderFeedback[], OrderToAsk[]>(pathOf(state), {
    accept: readOrders,
    on401: 'refuse',
    enabled: isOpen,
  });
  const queryClient = useQueryClient();
  return {
    load,
    save: async (order: OrderToAsk, rating: number, comment: string) => {
      const { orderId, orderNo } = order;
      const title = `Feedback on ${orderNo || orderId}`;
      const { answer, hasLeft } = await decideRow(
        order,
        { ...load, remove: (id) => load.change((orders) => orders.filter((other) => other.orderId !== id)) },
        {
          title,
          restsOn: ({ orderNo }) => ({ order: orderNo }),
          send: () => request(PATH, { json: { orderId, rating, comment }, on401: 'refuse' }),
          refused: () => '',
        },
      );
      // Whoever has opened the other tab meanwhile finds it there.
      queryClient.refetchQueries({ type: 'active', queryKey: [pathOf('submitted')] });
      if (answer && !answer.ok && !hasLeft) await showFailure(answer, 'Could not save the feedback', title);
    },
  };
}
