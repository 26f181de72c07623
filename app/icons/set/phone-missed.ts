/*
 * Swells the cross to 1.2 while the handset beats. The cross sits in the corner, so its strokes
 * may pass the edge.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { beat } from '#app/icons/motion/movements.ts';
import { HANDSET } from '#app/icons/motion/outlines.ts';

export const PhoneMissedIcon = animatedIcon('PhoneMissedIcon', {
  style: { overflow: 'visible' },
  parts: [
    { parts: ['m16 2 6 6', 'm22 2-6 6'], animate: { scale: [1, 1.2, 1], duration: 0.8 } },
    { path: HANDSET, ...beat(1.05) },
  ],
});
