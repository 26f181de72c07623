/*
 * Leads the whole magnifying glass around a small triangle: 4 up, then over to 3 left, and home.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { HOP } from '#app/icons/motion/movements.ts';
import { circle } from '#app/icons/motion/outlines.ts';

export const SearchIcon = animatedIcon('SearchIcon', {
  timing: HOP,
  animate: { x: [0, 0, -3, 0], y: [0, -4, 0, 0] },
  parts: ['m21 21-4.34-4.34', circle(11, 11, 8)],
});
