/*
 * Pulls each half 0.7 outward, presses it 0.3 inward and settles it. The shared timing keeps the
 * halves mirrored.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';

const TIMES = { times: [0, 0.4, 0.75, 1], duration: 0.6 };

export const Link2Icon = animatedIcon('Link2Icon', {
  parts: [
    { parts: ['M9 17H7A5 5 0 0 1 7 7h2', 'M8 12h4'], animate: { x: [0, -0.7, 0.3, 0], ...TIMES } },
    { parts: ['M15 7h2a5 5 0 1 1 0 10h-2', 'M12 12h4'], animate: { x: [0, 0.7, -0.3, 0], ...TIMES } },
  ],
});
