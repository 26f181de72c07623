/*
 * Swings the needle by 72 degrees on a spring, with a small shift, under a dial that stays still.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { spring } from '#app/icons/motion/spring.ts';

export const GaugeIcon = animatedIcon('GaugeIcon', {
  parts: [
    { path: 'm12 14 4-4', timing: spring(160, 17), animate: { turn: 72, x: 0.5, y: 3 } },
    'M3.34 19a10 10 0 1 1 17.32 0',
  ],
});
