/*
 * Fades the three arcs out together and brings them back one by one, from the smallest to the
 * largest, while the dot stays.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import type { Part } from '#app/icons/motion/part.ts';
import { spring } from '#app/icons/motion/spring.ts';

/**
 * The order sets only the delay of the return: 0.1, 0.2 and 0.3 for the three arcs.
 */
const arc = (order: number, path: string): Part => ({
  path,
  fadeOut: { opacity: 0, duration: 0.2 },
  fadeIn: { opacity: 1, ...spring(300, 20), delay: 0.1 * order },
});

export const WifiIcon = animatedIcon(
  'WifiIcon',
  {
    parts: [
      'M12 20h.01',
      arc(1, 'M8.5 16.429a5 5 0 0 1 7 0'),
      arc(2, 'M5 12.859a10 10 0 0 1 14 0'),
      arc(3, 'M2 8.82a15 15 0 0 1 20 0'),
    ],
  },
  (run) => ({
    async start() {
      // Without this wait the arcs would be called back before they had gone.
      await run('fadeOut');
      run('fadeIn');
    },
    // A stop in the middle of the fade must bring the arcs back too.
    stop: () => run('fadeIn'),
  }),
);
