import type { DeskList } from '#app/accounts/desk/use-desk-list.ts';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import type { PendingDispatchOrder } from './records.ts';

/** Lets goods leave the house, or sends their order back to sales. */
export function useDispatchDecisions({ remove, reload }: DeskList<PendingDispatchOrder>) {
  const { run, isBusy } = useBusy();

  const send = (orderId: string, decision: string, json?: object) =>
    request(`/accounts/${encodeURIComponent(orderId)}/${decision}`, { method: 'PATCH', json, on401: 'refuse' });

  const approve = (orderId: string) =>
    run(orderId, async () => {
      const answer = await send(orderId, 'approve-dispatch');
      if (answer.ok) remove(orderId);
      // What was refused is still on the list, which says enough.
      if (answer.status !== null) await reload();
    });

  const reject = (orderId: string, reason: string, onRejected: () => void) =>
    run(orderId, async () => {
      const answer = await send(orderId, 'reject-dispatch', { reason });
      if (!answer.ok) {
        // An unreachable service is told of by the problem bar.
        if (answer.status !== null) showMessage(answer.message || 'Failed to reject');
        return;
      }
      onRejected();
      remove(orderId);
      await reload();
      showMessage('Dispatch rejected — sales agent has been notified.');
    });

  return { approve, reject, isBusy };
}
