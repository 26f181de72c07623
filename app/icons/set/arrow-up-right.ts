/*
 * Pulls the whole arrow back down its diagonal, shrinking it toward the tip, and lets it return.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';

export const ArrowUpRightIcon = animatedIcon('ArrowUpRightIcon', {
  parts: [
    {
      pivot: [17, 7],
      animate: { x: [0, -4, 0], y: [0, 4, 0], scale: [1, 0.85, 1], duration: 0.5 },
      parts: ['M7 7h10v10', 'M7 17 17 7'],
    },
  ],
});
