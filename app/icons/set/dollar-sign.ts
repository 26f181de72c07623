/*
 * Splits the sign in two, so that the curved stroke and the upright bar can each follow a shared
 * movement.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { CURRENCY_STROKE, LATE_BAR } from '#app/icons/motion/movements.ts';

export const DollarSignIcon = animatedIcon('DollarSignIcon', {
  parts: [
    { path: 'M17 5H9.5a1 1 0 0 0 0 7h5a1 1 0 0 1 0 7H6', ...CURRENCY_STROKE },
    { path: 'M12 3v18', ...LATE_BAR },
  ],
});
