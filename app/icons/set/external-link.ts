/*
 * Darts the arrow 2 units out to the upper right, shrinking it toward its corner, while the open
 * frame stays put.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';

export const ExternalLinkIcon = animatedIcon('ExternalLinkIcon', {
  parts: [
    {
      pivot: [21, 3],
      animate: { x: [0, 2, 0], y: [0, -2, 0], scale: [1, 0.92, 1], duration: 0.5 },
      parts: ['M15 3h6v6', 'M10 14 21 3'],
    },
    'M18 13v6a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V8a2 2 0 0 1 2-2h6',
  ],
});
