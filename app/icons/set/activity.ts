/*
 * The line vanishes and is drawn anew from its left end at an even pace in 0.6 seconds; the way
 * back takes 0.4.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { QUICK_DRAW_IN, QUICK_RETURN } from '#app/icons/motion/movements.ts';

export const ActivityIcon = animatedIcon('ActivityIcon', {
  parts: [
    {
      path: 'M2 12h2.49a2 2 0 0 0 1.92-1.46l2.35-8.36a.25.25 0 0 1 .48 0l5.52 19.64a.25.25 0 0 0 .48 0l2.35-8.36A2 2 0 0 1 19.52 12H22',
      animate: { ...QUICK_DRAW_IN, duration: 0.6, ease: 'linear' },
      normal: { ...QUICK_RETURN, duration: 0.4 },
    },
  ],
});
