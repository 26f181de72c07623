/*
 * Creates a test order after a question, with the list of test orders as evidence for sendOnce of
 * whether a try got through. The result has three meanings, so callers must compare with null and
 * not just test for a falsy value.
 */
import type { OrderListRow } from '#app/business/orders/orders.ts';
import { type PagedResult, request } from '#app/foundation/service/request.ts';
import { type Id, inList, readIds, sendOnce, type Tries } from '#app/foundation/service/send-once.ts';
import { readRows } from '#app/foundation/service/use-send-new.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { showFailure } from '#app/foundation/ui/messages/show-failure.ts';

const QUESTION =
  'Create a dummy TEST order for feature testing? It behaves like a real order (approval → production → dispatch) but is fully excluded from billing, invoicing, commissions, payroll and every report.';

/**
 * There is nothing to fill in, so the content of a try is null. The caller owns the tries, which
 * lets them outlast a single call.
 */
export type TestOrderTries = Tries<null, Set<Id>>;

/**
 * Asks for test orders of any status, but only the first page of 25.
 */
const readTestOrders = () =>
  readRows('/orders?page=1&limit=25&status=ALL&isTest=true', ({ data }: PagedResult<OrderListRow>) => asList(data));

/**
 * The known ids and the later rows come through the same reader, so they can be compared with each
 * other.
 */
const evidence = inList<null, OrderListRow>({
  readKnown: () => readIds(readTestOrders),
  read: readTestOrders,
  idOf: ({ id }) => id,
  // They are all alike.
  isSent: ({ orderNo }) => `Test order ${orderNo} has just come in. Is it yours?`,
});

/** Gives its id, an empty one where the list may show it, or null where there is none. */
export async function createTestOrder(tries: TestOrderTries): Promise<string | null> {
  if (!(await askQuestion(QUESTION, { yes: 'Create' }))) return null;
  const answer = await sendOnce(tries, evidence, null, () =>
    request<{ id: string } | null>('/orders/test', { method: 'POST', on401: 'refuse' }),
  );
  // The id comes from the answer if it has one, else from the row found in the list. Success
  // without either gives the empty id.
  if (answer.ok) return answer.body?.id ?? answer.row?.id ?? '';
  showFailure(answer, 'Failed to create test order', 'Test Order');
  // A lost answer leaves open whether the order was made, so it isn't reported as none.
  return answer.isLost ? '' : null;
}
