/*
 * Turns time back: the arrow winds to -50 while both hands run counterclockwise, the long one a
 * full circle and the short one 45 degrees.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { EVEN_SWING, windTo } from '#app/icons/motion/movements.ts';
import { TURNING_BACK } from '#app/icons/motion/outlines.ts';

export const HistoryIcon = animatedIcon('HistoryIcon', {
  parts: [
    { parts: [TURNING_BACK], ...windTo(-50) },
    { path: 'M12 12V7', pivot: [12, 12], timing: { duration: 0.6, ease: EVEN_SWING }, animate: { turn: -360 } },
    { path: 'M12 12l4 2', pivot: [12, 12], timing: { duration: 0.5 }, animate: { turn: -45 } },
  ],
});
