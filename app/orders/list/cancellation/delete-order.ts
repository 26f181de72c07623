import type { OrderListRow } from '#app/business/orders/orders.ts';
import { codeText } from '#app/business/orders/vocabularies.ts';
import { hasGone } from '#app/foundation/service/has-gone.ts';
import { type Answer, request } from '#app/foundation/service/request.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { checkRows } from '#app/foundation/ui/forms/decide-row.ts';
import { orderItself } from '#app/orders/list/order-itself.ts';
import { orderPath } from '#app/orders/list/use-order-records.ts';

type Deletion = {
  /** Null when nothing was sent, which was told. */
  answer: Answer<unknown> | null;
  /** It isn't there any more, by this deletion or somebody else's. */
  isGone: boolean;
};

/** Deletes an order as the person sees it: once accounts has approved it, it is deleted by force or not at all. */
export async function deleteOrder(order: OrderListRow): Promise<Deletion> {
  const list = orderItself(order);
  const found = await checkRows([order], list, stateOf, ({ orderNo }) => orderNo);
  if (!found.stand) return { answer: null, isGone: found.gone > 0 };
  const answer = await request(orderPath(order.id), {
    method: 'DELETE',
    on401: 'refuse',
    wasDone: async () => hasGone(await list.reload(), order.id),
  });
  return { answer, isGone: answer.ok };
}

function stateOf({ status, advancePaid }: OrderListRow) {
  return { Status: codeText(status), Paid: formatMoney(advancePaid) };
}
