/*
 * Shakes the whole lock for a second, while the shackle shortens to 0.7 of its length. It has a
 * timing of its own, so it is done after 0.3 seconds.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { EVEN_SWING } from '#app/icons/motion/movements.ts';
import { box } from '#app/icons/motion/outlines.ts';

export const LockIcon = animatedIcon('LockIcon', {
  timing: { duration: 1, ease: EVEN_SWING },
  animate: { turn: [-3, 1, -2, 0], scale: [0.95, 1.05, 0.98, 1] },
  parts: [
    box(3, 11, 18, 11, 2),
    { path: 'M7 11V7a5 5 0 0 1 10 0v4', timing: { duration: 0.3, ease: EVEN_SWING }, animate: { length: [1, 0.7] } },
  ],
});
