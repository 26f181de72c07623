import { fullDaysSince } from '#app/foundation/text/order-age.ts';
import type { BadgeTone } from '#app/foundation/ui/badge.tsx';

/** How long a sheet has stood in its status, for a badge. Null when nobody knows since when. */
export function stageAge(since: string): { text: string; tone: BadgeTone } | null {
  const days = fullDaysSince(since);
  if (days === null) return null;
  return { text: days === 0 ? 'Today' : `${days}d in stage`, tone: days >= 7 ? 'red' : days >= 3 ? 'orange' : 'grey' };
}
