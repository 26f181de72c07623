/*
 * Winds both arrows as one, because the movement sits on the icon and not on its parts.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { windTo } from '#app/icons/motion/movements.ts';

export const RefreshCWIcon = animatedIcon('RefreshCWIcon', {
  ...windTo(50),
  parts: [
    'M3 12a9 9 0 0 1 9-9 9.75 9.75 0 0 1 6.74 2.74L21 8',
    'M21 3v5h-5',
    'M21 12a9 9 0 0 1-9 9 9.75 9.75 0 0 1-6.74-2.74L3 16',
    'M8 16H3v5',
  ],
});
