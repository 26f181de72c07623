import { useSendOnce, watchGrowth } from '#app/foundation/service/use-send-once.ts';
import type { BonusActivity } from './records.ts';
import type { BonusPoints } from './use-bonus-points.ts';

type Credit = { activity: BonusActivity; userId: string; note: string };

/** Gives somebody the points of an activity, once. No list holds such credits, but the person's points grow by them. */
export function useDirectCredit({ ranks }: BonusPoints) {
  const readPoints = async (userId: string) => (await ranks.reload()).data?.find(({ id }) => id === userId)?.points;
  return useSendOnce('/rewards/bonus/claims/direct-credit', async ({ activity, userId, note }: Credit) => ({
    json: { activityId: activity.id, userId, note: note.trim() || undefined },
    hasArrived: await watchGrowth(() => readPoints(userId), activity.points),
  }));
}
