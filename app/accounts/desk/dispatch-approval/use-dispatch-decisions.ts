import type { DeskList } from '#app/accounts/desk/use-desk-list.ts';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import { settleRow } from '#app/foundation/ui/settle-row.ts';
import type { PendingDispatchOrder } from './records.ts';

/** Lets goods leave the house, or sends their order back to sales. */
export function useDispatchDecisions(list: DeskList<PendingDispatchOrder>) {
  const { run, isBusy } = useBusy();

  const send = (orderId: string, decision: string, json?: object) =>
    request(`/accounts/${encodeURIComponent(orderId)}/${decision}`, { method: 'PATCH', json, on401: 'refuse' });

  const approve = (orderId: string) =>
    run(orderId, async () => {
      const answer = await send(orderId, 'approve-dispatch');
      await settleRow(answer, orderId, list);
    });

  const reject = (orderId: string, reason: string, onRejected: () => void) =>
    run(orderId, async () => {
      const answer = await send(orderId, 'reject-dispatch', { reason });
      if (answer.ok) onRejected();
      const hasLeft = await settleRow(answer, orderId, list, ({ message }) => message || 'Failed to reject');
      if (answer.ok) showMessage('Dispatch rejected — sales agent has been notified.');
      else if (hasLeft) onRejected();
    });

  return { approve, reject, isBusy };
}
