/*
 * Sends the approval or rejection of a shop order and brings the page up to date afterwards. Both
 * ways go through `send`, which posts the decision, drops the unsaved mark on success and shows
 * the failure otherwise. They run under the order's id, which `isBusy` reads. After success the
 * focus goes to the inbox button, and `onDecided` reads the order again.
 */
import { request } from '#app/foundation/service/request.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { findEntry } from '#app/foundation/ui/forms/use-next-box.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { showFailure } from '#app/foundation/ui/messages/show-failure.ts';
import { useIsGone } from '#app/foundation/ui/page/use-is-gone.ts';
import { forgetUnsaved } from '#app/foundation/ui/unsaved/unsaved-work.ts';
import { INBOX } from './inbox-button.tsx';
import type { approveBody } from './line-choice.ts';
import type { ShopifyInboxOrder } from './records.ts';

export type SendDecision = ReturnType<typeof useSendDecision>;

/** Approves or rejects an order, one of them at a time. `onDecided` then loads it anew. */
export function useSendDecision(order: ShopifyInboxOrder, onDecided: () => Promise<ShopifyInboxOrder | undefined>) {
  const { run, isBusy } = useLongRuns('shop orders');
  const isGone = useIsGone();

  const send = async <Body>(decision: 'approve' | 'reject', json: unknown, refused: string) => {
    const path = `/shopify/inbox/orders/${encodeURIComponent(order.id)}/${decision}`;
    const decided = { approve: 'APPROVED', reject: 'REJECTED' }[decision];
    // Success is judged by the order's status, read anew: a lost approval counts as done only if
    // the order is now APPROVED.
    const wasDone = async () => (await onDecided())?.status === decided;
    const answer = await request<Body | null>(path, { json, on401: 'refuse', wasDone });
    // `isGone` is asked after the wait, since the page may have been left while the request was
    // under way.
    if (answer.ok) {
      // The order looks undecided until it has been read anew.
      if (!isGone()) forgetUnsaved();
    } else {
      showFailure(answer, refused, `Shop order ${order.shopifyName}`);
      // A colleague may have decided it, or this decision has arrived without an answer.
      onDecided();
    }
    // A failure has been shown by now, so callers just stop when `ok` is false.
    return answer;
  };

  return {
    isBusy: isBusy(order.id),
    approve: (body: ReturnType<typeof approveBody>) =>
      run(`ask ${order.id}`, async () => {
        const { orderNumberIfApproved, shopifyName } = order;
        if (!(await askQuestion(`Create ERP order ${orderNumberIfApproved} from Shopify ${shopifyName}?`))) return;
        await run(order.id, async () => {
          const answer = await send<{ orderNumber?: string }>('approve', body, 'Could not approve');
          if (!answer.ok) return;
          findEntry(INBOX)?.focus();
          // The body can be null even on success. The number then comes from the order read anew,
          // and failing that from the one named in the question.
          const stored = answer.body ?? (await onDecided())?.erpOrder;
          const orderNumber = stored?.orderNumber ?? orderNumberIfApproved;
          showMessage(`ERP order ${orderNumber} created — now pending accounts approval.`);
          await onDecided();
        });
      }),
    reject: (reason: string, onRejected: () => void) => {
      // A reason of nothing but spaces is refused before anything is sent; otherwise it goes out
      // as typed, untrimmed.
      if (reason.trim() === '') return showMessage('A reason is required');
      return run(order.id, async () => {
        const answer = await send('reject', { reason }, 'Could not reject');
        if (!answer.ok) return;
        findEntry(INBOX)?.focus();
        onRejected();
        await onDecided();
      });
    },
  };
}
