/*
 * Draws two ticks, the second 0.1 seconds later. Its `animate` spreads the shared one again,
 * because a later key replaces the whole object.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { CHECK_MARK } from '#app/icons/motion/movements.ts';

export const CheckCheckIcon = animatedIcon('CheckCheckIcon', {
  parts: [
    { path: 'm2 12 5 5L18 6', ...CHECK_MARK },
    { path: 'm13 16 1.5 1.5L22 10', ...CHECK_MARK, animate: { ...CHECK_MARK.animate, delay: 0.1 } },
  ],
});
