/*
 * Presses the stamp down by 4, holds it and lets it spring back, while the line below gives way.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import type { Part } from '#app/icons/motion/part.ts';

/**
 * Stays down from 0.35 to 0.65 of the run, or 0.28 to 0.52 seconds.
 */
const PRESS: Part = {
  animate: { y: [0, 4, 4, -1, 0], times: [0, 0.35, 0.65, 0.82, 1], duration: 0.8 },
  normal: { duration: 0.4, ease: 'cubic-bezier(0.34, 1.56, 0.64, 1)' },
};

/**
 * The line is narrowest and faintest during just that hold, so the times and durations of both
 * must change together.
 */
export const StampIcon = animatedIcon('StampIcon', {
  parts: [
    {
      ...PRESS,
      parts: [
        'M14 13V8.5C14 7 15 7 15 5a3 3 0 0 0-6 0c0 2 1 2 1 3.5V13',
        'M20 15.5a2.5 2.5 0 0 0-2.5-2.5h-11A2.5 2.5 0 0 0 4 15.5V17a1 1 0 0 0 1 1h14a1 1 0 0 0 1-1z',
      ],
    },
    {
      path: 'M5 22h14',
      pivot: [12, 22],
      animate: {
        scale: ['1 1', '0.85 1', '0.85 1', '1 1'],
        opacity: [1, 0.4, 0.4, 1],
        times: [0, 0.35, 0.65, 1],
        duration: 0.8,
      },
      normal: { duration: 0.4 },
    },
  ],
});
