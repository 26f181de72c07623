/*
 * Sends decisions about waiting orders and steers the dialogs around them. `approve`, `override`
 * and `reject` each run under the order's id through `useBusy`, and each ends in `decide`, which
 * makes the request and calls `keep` on success. An approval refused over cost or margin opens the
 * override dialog, and `override` then repeats the approval with a reason.
 */
import { useCallback, useMemo } from 'react';
import type { Desk } from '#app/accounts/desk/use-desk.ts';
import { type Answer, type FailedAnswer, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { decideRow } from '#app/foundation/ui/forms/decide-row.ts';
import { wantedPath } from '#app/foundation/ui/page/wanted-path.ts';
import { useOpenDialog } from '#app/foundation/ui/windows/use-open-dialog.ts';
import { orderFacts } from './decided-facts.ts';
import type { PendingApprovalOrder } from './records.ts';

/** Refusals with these words can be overcome with a written reason. */
const OVERRIDABLE = /cost data is missing|margin is below/i;

const TITLES = {
  approve: ({ orderNo }: PendingApprovalOrder) => `Approval of ${orderNo}`,
  reject: ({ orderNo }: PendingApprovalOrder) => `Rejection of ${orderNo}`,
};

type SentDecision = {
  /**
   * A plain approval has no body; an override and a rejection carry their reason here.
   */
  json?: object;
  onAnswer?: (answer: Answer<unknown>) => unknown;
  refused?: (refusal: FailedAnswer) => string;
};

/**
 * Approving and rejecting waiting orders, with the two dialogs that ask for a reason. `keep` lets a decided order keep its
 * place for a moment.
 */
export function useOrderDecisions(
  { orders, reloadOrders }: Pick<Desk, 'orders' | 'reloadOrders'>,
  keep: (order: PendingApprovalOrder, outcome: string) => void,
) {
  const { run, isBusy } = useBusy();
  const { subject: overridden, open: askForOverride, close: closeOverride } = useOpenDialog<PendingApprovalOrder>();
  const { subject: rejected, open: askForRejection, close: closeRejection } = useOpenDialog<PendingApprovalOrder>();
  const { remove, reloadIfOld } = orders;
  // Picks out the functions, so that `decide` and `approve` keep their identity when `orders` is a
  // new object with the same functions. `reloadOrders` of the desk serves as the reload.
  const list = useMemo(() => ({ remove, reloadIfOld, reload: reloadOrders }), [remove, reloadIfOld, reloadOrders]);

  const decide = useCallback(
    (order: PendingApprovalOrder, decision: 'approve' | 'reject', { json, onAnswer, refused }: SentDecision) => {
      // Encoded, so that a slash or question mark in an id can't change the path.
      const path = `/accounts/${encodeURIComponent(order.id)}/${decision}`;
      return decideRow(order, list, {
        title: TITLES[decision](order),
        restsOn: orderFacts,
        send: () => request(path, { method: 'PATCH', json, on401: 'refuse' }),
        onAnswer: (answer) => {
          if (answer.ok) keep(order, decision === 'approve' ? 'Approved' : 'Rejected');
          onAnswer?.(answer);
        },
        refused,
      });
    },
    [list, keep],
  );

  const approve = useCallback(
    (order: PendingApprovalOrder) =>
      run(order.id, () => {
        // Remembered before sending. If the person is on another page when the refusal arrives,
        // the paths differ, no dialog opens there, and the refusal is put into words instead.
        const path = wantedPath();
        // On any tab of this page.
        const canOverride = (answer: Answer<unknown>) =>
          !answer.ok && OVERRIDABLE.test(answer.message) && wantedPath() === path;
        return decide(order, 'approve', {
          onAnswer: (answer) => canOverride(answer) && askForOverride(order),
          // The dialog that asks for a reason says enough.
          refused: (refusal) => (canOverride(refusal) ? '' : approvalFailure(refusal)),
        });
      }),
    [run, decide, askForOverride],
  );

  const override = (order: PendingApprovalOrder, reason: string) =>
    run(order.id, async () => {
      // There is no `canOverride` here: a refusal of the override itself is reported as a message,
      // even if it has the same words, and doesn't ask for a reason again.
      const { hasLeft } = await decide(order, 'approve', {
        json: { overrideReason: reason.trim() },
        // Out of reach: the reason is still there for the next attempt.
        onAnswer: ({ status }) => status !== null && closeOverride(),
        refused: approvalFailure,
      });
      if (hasLeft) closeOverride();
    });

  const reject = (order: PendingApprovalOrder, reason: string) =>
    run(order.id, async () => {
      const { hasLeft } = await decide(order, 'reject', {
        json: { reason },
        // A null status means that no answer came, so the dialog stays open with its text. Any
        // answer closes it, a refusal included.
        onAnswer: ({ status }) => status !== null && closeRejection(),
      });
      if (hasLeft) closeRejection();
    });

  return { isBusy, approve, override, reject, overridden, closeOverride, askForRejection, rejected, closeRejection };
}

function approvalFailure({ message, statusText }: FailedAnswer): string {
  // An empty message falls back to the status text, so the sentence doesn't break off after the
  // colon.
  return `Order approval failed: ${message || statusText}`;
}
