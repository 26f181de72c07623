/*
 * The shaft starts at the right, so its left end draws back from 5 to 10 as the head moves 3
 * inwards.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { recoil, SHAFT } from '#app/icons/motion/movements.ts';

export const ArrowLeftIcon = animatedIcon('ArrowLeftIcon', {
  parts: [
    { path: 'M19 12H5', ...SHAFT },
    { path: 'm12 19-7-7 7-7', ...recoil(3, 0) },
  ],
});
