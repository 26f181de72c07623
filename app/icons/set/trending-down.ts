/*
 * The whole icon follows the trend, with a positive value for down, while line and arrowhead add
 * movements of their own.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { followTrend, TREND_HEAD, TREND_LINE } from '#app/icons/motion/movements.ts';

export const TrendingDownIcon = animatedIcon('TrendingDownIcon', {
  ...followTrend(2),
  parts: [
    { path: 'm2 7 6.5 6.5 5-5L22 17', ...TREND_LINE },
    { path: 'M16 17h6v-6', ...TREND_HEAD },
  ],
});
