/*
 * Nudges the chevron by 2 to the left, where it points.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { nudge } from '#app/icons/motion/movements.ts';

export const ChevronLeftIcon = animatedIcon('ChevronLeftIcon', {
  parts: [{ path: 'm15 18-6-6 6-6', ...nudge(-2, 0) }],
});
