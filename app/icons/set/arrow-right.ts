/*
 * The shaft starts at the left, so its right end draws back from 19 to 14 as the head moves 3
 * inwards.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { recoil, SHAFT } from '#app/icons/motion/movements.ts';

export const ArrowRightIcon = animatedIcon('ArrowRightIcon', {
  parts: [
    { path: 'M5 12h14', ...SHAFT },
    { path: 'm12 5 7 7-7 7', ...recoil(-3, 0) },
  ],
});
