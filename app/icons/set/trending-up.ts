/*
 * Climbs where the falling trend sinks, hence the negative value; line and head again move on
 * their own.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { followTrend, TREND_HEAD, TREND_LINE } from '#app/icons/motion/movements.ts';

export const TrendingUpIcon = animatedIcon('TrendingUpIcon', {
  ...followTrend(-2),
  parts: [
    { path: 'm2 17 6.5-6.5 5 5L22 7', ...TREND_LINE },
    { path: 'M16 7h6v6', ...TREND_HEAD },
  ],
});
