/*
 * The person stands still while the two strokes of the plus pop up and turn as one group.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { SOFT_RETURN } from '#app/icons/motion/movements.ts';
import { PERSON } from '#app/icons/motion/outlines.ts';

/**
 * The pivot [19, 11] is the middle of both strokes (8 to 14 down, 22 to 16 across), so the plus
 * turns on the spot.
 */
export const UserPlusIcon = animatedIcon('UserPlusIcon', {
  parts: [
    PERSON,
    {
      pivot: [19, 11],
      animate: {
        scale: [0, 1.15, 1],
        turn: [-90, 0, 0],
        opacity: [0, 1, 1],
        times: [0, 0.7, 1],
        duration: 0.45,
        ease: 'ease-out',
        delay: 0.25,
      },
      normal: SOFT_RETURN,
      parts: ['M19 8v6', 'M22 11h-6'],
    },
  ],
});
