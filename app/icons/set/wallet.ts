/*
 * Lifts and tilts the whole wallet, because the movement belongs to the icon and not to one of its
 * parts.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { SOFT_RETURN } from '#app/icons/motion/movements.ts';

/**
 * Lift and tilt both peak at 0.45 of the 0.55 duration and end at 0.
 */
export const WalletIcon = animatedIcon('WalletIcon', {
  pivot: [12, 12],
  animate: { y: [0, -3, 0], turn: [0, -4, 0], times: [0, 0.45, 1], duration: 0.55 },
  normal: SOFT_RETURN,
  parts: [
    'M19 7V4a1 1 0 0 0-1-1H5a2 2 0 0 0 0 4h15a1 1 0 0 1 1 1v4h-3a2 2 0 0 0 0 4h3a1 1 0 0 0 1-1v-2a1 1 0 0 0-1-1',
    'M3 5v14a2 2 0 0 0 2 2h15a1 1 0 0 0 1-1v-4',
  ],
});
