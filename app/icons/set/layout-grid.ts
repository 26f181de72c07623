/*
 * Moves four squares one place clockwise, holds them there and takes them back the same way.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { box } from '#app/icons/motion/outlines.ts';

/**
 * The squares rest in their new places from 0.4 to 0.6 of the run, or 0.32 to 0.48 seconds. One
 * timing for all keeps them from colliding.
 */
const TIMES = { times: [0, 0.4, 0.6, 1], duration: 0.8 };

/** Every square takes its neighbour's place for a moment. */
export const LayoutGridIcon = animatedIcon('LayoutGridIcon', {
  parts: [
    { path: box(3, 3, 7, 7, 1), animate: { x: [0, 11, 11, 0], ...TIMES } },
    { path: box(14, 3, 7, 7, 1), animate: { y: [0, 11, 11, 0], ...TIMES } },
    { path: box(14, 14, 7, 7, 1), animate: { x: [0, -11, -11, 0], ...TIMES } },
    { path: box(3, 14, 7, 7, 1), animate: { y: [0, -11, -11, 0], ...TIMES } },
  ],
});
