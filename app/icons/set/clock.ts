/*
 * Turns both hands about the centre of the face: the long one runs full circle in 0.6 seconds, the
 * short one only 45 degrees in 0.5.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { EVEN_SWING } from '#app/icons/motion/movements.ts';
import { circle } from '#app/icons/motion/outlines.ts';

export const ClockIcon = animatedIcon('ClockIcon', {
  parts: [
    circle(12, 12, 10),
    { path: 'M12 12V6', pivot: [12, 12], timing: { duration: 0.6, ease: EVEN_SWING }, animate: { turn: [0, 360] } },
    { path: 'M12 12h4', pivot: [12, 12], timing: { duration: 0.5 }, animate: { turn: [0, 45] } },
  ],
});
