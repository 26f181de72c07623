/*
 * Winds the arc and its head together, clockwise because the angle is positive.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { windTo } from '#app/icons/motion/movements.ts';

export const RotateCWIcon = animatedIcon('RotateCWIcon', {
  ...windTo(50),
  parts: ['M21 12a9 9 0 1 1-9-9c2.52 0 4.93 1 6.74 2.74L21 8', 'M21 3v5h-5'],
});
