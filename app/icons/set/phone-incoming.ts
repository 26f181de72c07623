/*
 * Swells the arrow to 1.2 and moves it one unit to the lower left, the way it points, while the
 * handset beats along.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { beat } from '#app/icons/motion/movements.ts';
import { HANDSET } from '#app/icons/motion/outlines.ts';

export const PhoneIncomingIcon = animatedIcon('PhoneIncomingIcon', {
  parts: [
    {
      animate: { scale: [1, 1.2, 1], x: [0, -1, 0], y: [0, 1, 0], duration: 0.8 },
      parts: ['M16 2v6h6', 'm22 2-6 6'],
    },
    { path: HANDSET, ...beat(1.1) },
  ],
});
