/*
 * The front person stays in place while the two strokes of the one behind slide in from 6 units to
 * the left, on a spring.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { PERSON } from '#app/icons/motion/outlines.ts';
import { spring } from '#app/icons/motion/spring.ts';

export const UsersIcon = animatedIcon('UsersIcon', {
  parts: [
    PERSON,
    {
      timing: spring(200, 13),
      animate: { x: [-6, 0], delay: 0.1 },
      parts: ['M22 21v-2a4 4 0 0 0-3-3.87', 'M16 3.13a4 4 0 0 1 0 7.75'],
    },
  ],
});
