/*
 * Sets the shared person outline, which is given no movement here, beside a check mark that takes
 * its movement from SLOW_CHECK_MARK.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { SLOW_CHECK_MARK } from '#app/icons/motion/movements.ts';
import { PERSON } from '#app/icons/motion/outlines.ts';

export const UserCheckIcon = animatedIcon('UserCheckIcon', {
  parts: [PERSON, { path: 'm16 11 2 2 4-4', ...SLOW_CHECK_MARK }],
});
