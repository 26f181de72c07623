import { useCallback } from 'react';
import type { Desk } from '#app/accounts/desk/use-desk.ts';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import { useOpenDialog } from '#app/foundation/ui/use-open-dialog.ts';
import type { PendingApprovalOrder } from './records.ts';

/** Refusals with these words can be overcome with a written reason. */
const OVERRIDABLE = /cost data is missing|margin is below/i;

/** Approving and rejecting waiting orders, with the two dialogs that ask for a reason. */
export function useOrderDecisions({ orders, reloadOrders }: Pick<Desk, 'orders' | 'reloadOrders'>) {
  const { run, isBusy } = useBusy();
  const { subject: overridden, open: askForOverride, close: closeOverride } = useOpenDialog<PendingApprovalOrder>();
  const { subject: rejected, open: askForRejection, close: closeRejection } = useOpenDialog<PendingApprovalOrder>();
  const { remove } = orders;

  const decide = useCallback(
    (order: PendingApprovalOrder, decision: 'approve' | 'reject', json?: unknown) =>
      request(`/accounts/${encodeURIComponent(order.id)}/${decision}`, { method: 'PATCH', json, on401: 'refuse' }),
    [],
  );

  const approve = useCallback(
    (order: PendingApprovalOrder) =>
      run(order.id, async () => {
        const answer = await decide(order, 'approve');
        if (answer.ok) {
          remove(order.id);
          await reloadOrders();
        } else if (OVERRIDABLE.test(answer.message)) {
          askForOverride(order);
        } else if (answer.status !== null) {
          showMessage(`Order approval failed: ${answer.message || answer.statusText}`);
        }
      }),
    [run, decide, remove, reloadOrders, askForOverride],
  );

  const override = (order: PendingApprovalOrder, reason: string) =>
    run(order.id, async () => {
      const answer = await decide(order, 'approve', { overrideReason: reason.trim() });
      // Out of reach: the reason is still there for the next attempt.
      if (answer.status === null) return;
      closeOverride();
      if (answer.ok) {
        remove(order.id);
        await reloadOrders();
      } else if (!OVERRIDABLE.test(answer.message)) {
        showMessage(`Order approval failed: ${answer.message || answer.statusText}`);
      }
    });

  const reject = (order: PendingApprovalOrder, reason: string) =>
    run(order.id, async () => {
      const answer = await decide(order, 'reject', { reason });
      if (answer.status === null) return;
      closeRejection();
      // What the service refused to reject still stands in the list that comes now.
      if (answer.ok) remove(order.id);
      await reloadOrders();
    });

  return { isBusy, approve, override, reject, overridden, closeOverride, askForRejection, rejected, closeRejection };
}
