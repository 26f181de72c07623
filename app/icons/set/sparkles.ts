/*
 * Makes the big star hop and fill, and then lets the small marks around it twinkle.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { HOP } from '#app/icons/motion/movements.ts';
import type { Part } from '#app/icons/motion/part.ts';

/**
 * Flashes once, stays dark for a while and ends at 1, so that the marks are left showing.
 */
const BLINK: Part = { blink: { opacity: [0, 1, 0, 0, 0, 0, 1], duration: 2 } };

export const SparklesIcon = animatedIcon(
  'SparklesIcon',
  {
    parts: [
      {
        path: 'M11.017 2.814a1 1 0 0 1 1.966 0l1.051 5.558a2 2 0 0 0 1.594 1.594l5.558 1.051a1 1 0 0 1 0 1.966l-5.558 1.051a2 2 0 0 0-1.594 1.594l-1.051 5.558a1 1 0 0 1-1.966 0l-1.051-5.558a2 2 0 0 0-1.594-1.594l-5.558-1.051a1 1 0 0 1 0-1.966l5.558-1.051a2 2 0 0 0 1.594-1.594z',
        style: { fill: 'currentColor', fillOpacity: 0 },
        animate: { y: [0, -1, 0, 0], fill: 1, ...HOP },
      },
      { parts: ['M20 2v4', 'M22 4h-4', 'M4 18v4', 'M6 20H2'], ...BLINK },
    ],
  },
  (run) => ({
    async start() {
      await run('animate');
      // Waits for the hop to end, but is not awaited itself: `start` resolves while the marks
      // still blink.
      run('blink');
    },
    stop: () => run('normal'),
  }),
);
