/*
 * The middle line swings sideways by 3, then by 2 units, and ends where it began.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';

export const AlignCenterIcon = animatedIcon('AlignCenterIcon', {
  parts: [
    'M3 5h18',
    { path: 'M7 12h10', animate: { x: [0, 3, -3, 2, -2, 0], duration: 1, ease: 'linear' } },
    'M5 19h14',
  ],
});
