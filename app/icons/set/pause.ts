/*
 * Dips the two bars in turn: the left one is lowest at 0.2 of the run, the right one at 0.5, when
 * the left is back up.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { box } from '#app/icons/motion/outlines.ts';

const TIMES = { times: [0, 0.2, 0.5, 1], duration: 0.5 };

export const PauseIcon = animatedIcon('PauseIcon', {
  parts: [
    { path: box(5, 3, 5, 18, 1), animate: { y: [0, 2, 0, 0], ...TIMES } },
    { path: box(14, 3, 5, 18, 1), animate: { y: [0, 0, 2, 0], ...TIMES } },
  ],
});
