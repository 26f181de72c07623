/*
 * Runs a wave of dimming through six dots, down each column, with a flag that keeps a new start
 * from cutting into it.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { circle } from '#app/icons/motion/outlines.ts';
import type { Part } from '#app/icons/motion/part.ts';

const dot = (x: number, y: number, delay: number): Part => ({
  path: circle(x, y, 1),
  animate: { opacity: [1, 0.4, 1], scale: [1, 0.85, 1], duration: 1, delay },
  normal: { duration: 0.25, ease: 'ease-out' },
});

/**
 * The right column begins 0.25 seconds after the left. The last dot starts at 0.25 + 0.15 * 2 =
 * 0.55, so the wave takes 1.55 seconds.
 */
export const GripVerticalIcon = animatedIcon(
  'GripVerticalIcon',
  {
    parts: [9, 15].flatMap((x, column) => [5, 12, 19].map((y, row) => dot(x, y, 0.25 * column + 0.15 * row))),
  },
  (run) => {
    let isRunning = false;
    return {
      /** One wave, which nothing but `stop` interrupts. */
      async start() {
        if (isRunning) return;
        // Set before the first await, so that a second start in the meantime returns at once.
        isRunning = true;
        await run('animate');
        await run('normal');
        isRunning = false;
      },
      async stop() {
        if (!isRunning) return;
        await run('normal');
        isRunning = false;
      },
    };
  },
);
