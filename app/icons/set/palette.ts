/*
 * Draws the outline of the palette and then pops in four dots of paint, one by one. A flag makes
 * `start` ignore calls while a run is under way.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { circle } from '#app/icons/motion/outlines.ts';
import type { Part } from '#app/icons/motion/part.ts';
import { spring } from '#app/icons/motion/spring.ts';

/**
 * The first dot waits 0.45 seconds, as long as the outline takes to draw; the last one starts at
 * 0.45 + 0.08 * 3 = 0.69.
 */
const paint = (x: number, y: number, order: number): Part => ({
  path: circle(x, y, 0.5),
  style: { fill: 'currentColor' },
  animate: { scale: [0, 1], ...spring(300, 10), delay: 0.45 + 0.08 * order },
  normal: { duration: 0.2 },
});

export const PaletteIcon = animatedIcon(
  'PaletteIcon',
  {
    parts: [
      {
        path: 'M12 22a1 1 0 0 1 0-20 10 9 0 0 1 10 9 5 5 0 0 1-5 5h-2.25a1.75 1.75 0 0 0-1.4 2.8l.3.4a1.75 1.75 0 0 1-1.4 2.8z',
        // A dash of 70 comes in along an outline of 65.
        animate: { length: [0, 70 / 65], duration: 0.45, ease: 'cubic-bezier(0.65, 0, 0.35, 1)' },
      },
      paint(6.5, 12.5, 0),
      paint(8.5, 7.5, 1),
      paint(13.5, 6.5, 2),
      paint(17.5, 10.5, 3),
    ],
  },
  (run) => {
    let isRunning = false;
    return {
      async start() {
        if (isRunning) return;
        isRunning = true;
        try {
          await run('animate');
        } finally {
          // Cleared even when the run fails, or no later start would get through.
          isRunning = false;
        }
      },
      stop() {
        // Cleared without waiting for the way back, so a new start is accepted right away.
        isRunning = false;
        run('normal');
      },
    };
  },
);
