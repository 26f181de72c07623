/*
 * Shakes the handset between 20 and -10 degrees, ending upright, with a slight swell midway.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { HANDSET } from '#app/icons/motion/outlines.ts';

export const PhoneIcon = animatedIcon('PhoneIcon', {
  animate: { turn: [10, 20, -10, 10, 0], scale: [1, 1.1, 1], duration: 0.9 },
  parts: [HANDSET],
});
