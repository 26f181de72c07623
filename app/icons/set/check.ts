/*
 * A single tick that takes its whole movement from the shared `CHECK_MARK`.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { CHECK_MARK } from '#app/icons/motion/movements.ts';

export const CheckIcon = animatedIcon('CheckIcon', { parts: [{ path: 'm4 12 5 5L20 6', ...CHECK_MARK }] });
