/*
 * Draws the triangle back by 1 with a tilt, shoots it 2 forward and lets it settle.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';

export const PlayIcon = animatedIcon('PlayIcon', {
  parts: [
    {
      path: 'M5 5a2 2 0 0 1 3.008-1.728l11.997 6.998a2 2 0 0 1 .003 3.458l-12 7A2 2 0 0 1 5 19z',
      animate: { x: [0, -1, 2, 0], turn: [0, -10, 0, 0], times: [0, 0.2, 0.5, 1], duration: 0.5 },
    },
  ],
});
