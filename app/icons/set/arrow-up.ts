/*
 * The shaft and the head move separately; the head's recoil has only a vertical part, of 3.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { recoil, SHAFT } from '#app/icons/motion/movements.ts';

export const ArrowUpIcon = animatedIcon('ArrowUpIcon', {
  parts: [
    { path: 'M12 19V5', ...SHAFT },
    { path: 'm5 12 7-7 7 7', ...recoil(0, 3) },
  ],
});
