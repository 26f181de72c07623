import { useCallback, useMemo } from 'react';
import type { Desk } from '#app/accounts/desk/use-desk.ts';
import { type Answer, type FailedAnswer, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { settleRow } from '#app/foundation/ui/settle-row.ts';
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
  const list = useMemo(() => ({ remove, reload: reloadOrders }), [remove, reloadOrders]);

  const approve = useCallback(
    (order: PendingApprovalOrder) =>
      run(order.id, async () => {
        const answer = await decide(order, 'approve');
        if (isOverridable(answer)) askForOverride(order);
        else await settleRow(answer, order.id, list, approvalFailure);
      }),
    [run, list, askForOverride],
  );

  const override = (order: PendingApprovalOrder, reason: string) =>
    run(order.id, async () => {
      const answer = await decide(order, 'approve', { overrideReason: reason.trim() });
      // Out of reach: the reason is still there for the next attempt.
      if (answer.status !== null) closeOverride();
      const hasLeft = await settleRow(answer, order.id, list, isOverridable(answer) ? undefined : approvalFailure);
      if (hasLeft) closeOverride();
    });

  const reject = (order: PendingApprovalOrder, reason: string) =>
    run(order.id, async () => {
      const answer = await decide(order, 'reject', { reason });
      if (answer.status !== null) closeRejection();
      if (await settleRow(answer, order.id, list)) closeRejection();
    });

  return { isBusy, approve, override, reject, overridden, closeOverride, askForRejection, rejected, closeRejection };
}

function decide(
  { id }: PendingApprovalOrder,
  decision: 'approve' | 'reject',
  json?: unknown,
): Promise<Answer<unknown>> {
  return request(`/accounts/${encodeURIComponent(id)}/${decision}`, { method: 'PATCH', json, on401: 'refuse' });
}

function isOverridable(answer: Answer<unknown>): boolean {
  return !answer.ok && OVERRIDABLE.test(answer.message);
}

function approvalFailure({ message, statusText }: FailedAnswer): string {
  return `Order approval failed: ${message || statusText}`;
}
