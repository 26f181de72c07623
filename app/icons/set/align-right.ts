/*
 * Each path starts at the right, so that end stays while the middle line grows from 12 to 16 and
 * the lowest shrinks from 14 to 9.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { ALIGN, drawn } from '#app/icons/motion/movements.ts';

export const AlignRightIcon = animatedIcon('AlignRightIcon', {
  parts: [
    'M21 5H3',
    { path: 'M21 12H5', timing: ALIGN, style: drawn(12 / 16), animate: { length: 1 } },
    { path: 'M21 19H7', timing: ALIGN, animate: { length: 9 / 14 } },
  ],
});
