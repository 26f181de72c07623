/*
 * Draws the two strokes of the cross one after the other, the second 0.2 later.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { DRAW_IN } from '#app/icons/motion/movements.ts';

export const XIcon = animatedIcon('XIcon', {
  parts: [
    { path: 'M18 6 6 18', animate: DRAW_IN },
    { path: 'm6 6 12 12', timing: { delay: 0.2 }, animate: DRAW_IN },
  ],
});
