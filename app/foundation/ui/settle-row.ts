import type { Answer, FailedAnswer } from '#app/foundation/service/request.ts';
import { showMessage } from './message-box.ts';

type Id = string | number;

type DecidedList = {
  /** Takes the row off at once, where the list can do that. */
  remove?: (id: Id & string) => void;
  reload: () => Promise<{ data?: readonly { id: Id }[]; isSuccess: boolean }>;
};

/**
 * Ends a decision (approve, verify, reject …) about a row that leaves its list by it:
 *
 *     const answer = await request(`/orders/${order.id}/reject`, { method: 'PATCH', json: { reason } });
 *     const hasLeft = await settleRow(answer, order.id, orders);
 *
 * The list is read anew whatever came of it. Where someone else decided first, the row goes as if this decision had
 * been taken, so its refusal is told then. Otherwise the row that stays says enough, unless `refused` words the refusal:
 *
 *     await settleRow(answer, order.id, orders, ({ message }) => message || 'Failed to reject');
 */
export async function settleRow(
  answer: Answer<unknown>,
  id: string,
  { remove, reload }: DecidedList,
  refused?: (refusal: FailedAnswer) => string,
): Promise<boolean> {
  if (answer.ok) {
    remove?.(id);
    await reload();
    return true;
  }
  const isRefused = answer.status !== null;
  // Nothing was sent.
  if (!isRefused && !answer.isLost) return false;
  const words = isRefused && refused?.(answer);
  if (words) showMessage(words);
  const { data, isSuccess } = await reload();
  const hasLeft = isSuccess && !data?.some((row) => row.id === id);
  if (hasLeft && isRefused && !words) showMessage(answer.message || 'Someone else has already decided this.');
  return hasLeft;
}
