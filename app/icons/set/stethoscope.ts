/*
 * Draws the instrument stroke by stroke, each stroke starting as the one before it ends.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { DRAW_IN } from '#app/icons/motion/movements.ts';
import { circle } from '#app/icons/motion/outlines.ts';
import type { Part } from '#app/icons/motion/part.ts';

/**
 * The delays 0.1, 0.35 and 0.6 lie one duration of 0.25 apart; another duration would leave gaps
 * or overlaps. The last three strokes start together.
 */
const after = (delay: number, path: string): Part => ({ path, animate: { ...DRAW_IN, duration: 0.25, delay } });

/** Draws itself from the chest piece back to the ears. */
export const StethoscopeIcon = animatedIcon('StethoscopeIcon', {
  parts: [
    after(0.1, circle(20, 10, 2)),
    after(0.35, 'M20 12v3a6 6 0 0 1-12 0'),
    after(0.6, 'M11 3h1a2 2 0 0 1 2 2v4a6 6 0 0 1-12 0V5a2 2 0 0 1 2-2h1'),
    after(0.6, 'M11 4V2'),
    after(0.6, 'M5 4V2'),
  ],
});
