/*
 * Draws the flame in a single stroke. The delay and the duration come after the spread, so they
 * win over the shared values.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { QUICK_DRAW_IN } from '#app/icons/motion/movements.ts';

export const FlameIcon = animatedIcon('FlameIcon', {
  parts: [
    {
      path: 'M11 12c0-2-1.5-3-1.5-5q0-2 2.5-4 1 4 4 6.5t3 5.5a1 1 0 0 1-14 0 5 5 0 0 1 1-3 1 1 0 0 0 5 0',
      animate: { ...QUICK_DRAW_IN, delay: 0.1, duration: 0.4 },
    },
  ],
});
