/*
 * Wraps the direct credit request in a sender that watches the person's points in the ranking,
 * since these are the trace that a credit leaves.
 */
import { request } from '#app/foundation/service/request.ts';
import { readingOf } from '#app/foundation/service/send-once.ts';
import { useSendByFigure } from '#app/foundation/service/use-send-by-figure.ts';
import type { BonusActivity } from './records.ts';
import type { BonusPoints } from './use-bonus-points.ts';

type Credit = { activity: BonusActivity; userId: string; note: string };

/** Gives somebody the points of an activity, once. No list holds such credits, but the person's points grow by them. */
export function useDirectCredit({ ranks }: BonusPoints) {
  const sendCredit = useSendByFigure<Credit>({
    name: 'Points of this person',
    // Before sending, a recent ranking will do; afterwards it has to be fresh. Somebody who isn't
    // ranked gives undefined, not 0.
    read: async ({ userId }, isBefore) =>
      readingOf(
        await (isBefore ? ranks.reloadIfOld() : ranks.reload()),
        (all) => all.find(({ id }) => id === userId)?.points,
      ),
    // With 120 points before and an activity worth 50, one credit makes 170.
    growth: ({ activity }) => activity.points,
  });
  return (credit: Credit) => {
    const { activity, userId, note } = credit;
    const json = { activityId: activity.id, userId, note: note.trim() || undefined };
    return sendCredit(credit, () => request('/rewards/bonus/claims/direct-credit', { json, on401: 'refuse' }));
  };
}
