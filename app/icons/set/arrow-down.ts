/*
 * The shaft's lower end draws back from 19 to 14 while the head rises by 3, both in 0.4 seconds.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { recoil, SHAFT } from '#app/icons/motion/movements.ts';

export const ArrowDownIcon = animatedIcon('ArrowDownIcon', {
  parts: [
    { path: 'M12 5v14', ...SHAFT },
    { path: 'm19 12-7 7-7-7', ...recoil(0, -3) },
  ],
});
