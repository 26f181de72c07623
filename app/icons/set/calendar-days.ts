/*
 * Sends a wave of dimming through the dots of the calendar, while its frame stays still.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { box, circle } from '#app/icons/motion/outlines.ts';
import type { Part } from '#app/icons/motion/part.ts';

const day = (x: number, y: number, order: number): Part => ({
  path: circle(x, y, 1),
  style: { fill: 'currentColor', stroke: 'none' },
  animate: { opacity: [1, 0.3, 1], duration: 0.4, delay: 0.1 * order },
  normal: { duration: 0.2 },
});

/**
 * The days count row by row: the last one, at (16, 18), has order 3 * 1 + 2 = 5 and starts after
 * 0.5 seconds.
 */
export const CalendarDaysIcon = animatedIcon('CalendarDaysIcon', {
  parts: [
    'M8 2v3',
    'M16 2v3',
    box(3, 3, 18, 18, 2),
    'M3 9h18',
    ...[14, 18].flatMap((y, row) => [8, 12, 16].map((x, column) => day(x, y, 3 * row + column))),
  ],
});
