/*
 * Blinks once: the outline is squeezed in height only, to a tenth, while the pupil shrinks evenly
 * to 0.3.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { circle } from '#app/icons/motion/outlines.ts';

/**
 * Shared, so that outline and pupil close and open together.
 */
const timing = { duration: 0.4 };

export const EyeIcon = animatedIcon('EyeIcon', {
  parts: [
    {
      path: 'M2.062 12.348a1 1 0 0 1 0-.696 10.75 10.75 0 0 1 19.876 0 1 1 0 0 1 0 .696 10.75 10.75 0 0 1-19.876 0',
      timing,
      animate: { scale: ['1 1', '1 0.1', '1 1'], opacity: [1, 0.3, 1] },
    },
    { path: circle(12, 12, 3), timing, animate: { scale: [1, 0.3, 1], opacity: [1, 0.3, 1] } },
  ],
});
