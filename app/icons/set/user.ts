/*
 * Draws the head first and lets the shoulders follow, so the figure seems to be sketched from top
 * to bottom.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { DRAW_IN } from '#app/icons/motion/movements.ts';
import { circle } from '#app/icons/motion/outlines.ts';

/**
 * The second path waits 0.2 before it starts. Its timing stands apart from the shared DRAW_IN.
 */
export const UserIcon = animatedIcon('UserIcon', {
  parts: [
    { path: circle(12, 7, 4), animate: { length: [0, 1], offset: [1, 0], scale: [0.5, 1] } },
    {
      path: 'M5 21v-2a4 4 0 0 1 4-4h6a4 4 0 0 1 4 4v2',
      timing: { delay: 0.2, duration: 0.4 },
      animate: DRAW_IN,
    },
  ],
});
