/*
 * Gathers the two lower sheets under the top one, which stays still, and then lets them spring
 * apart again.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { spring } from '#app/icons/motion/spring.ts';

const timing = spring(100, 14);

/**
 * The lower sheets lie at 12 and 17. Lifted by 5 and 9 they come to 7 and 8, nearly on top of each
 * other.
 */
export const LayersIcon = animatedIcon(
  'LayersIcon',
  {
    parts: [
      'M12.83 2.18a2 2 0 0 0-1.66 0L2.6 6.08a1 1 0 0 0 0 1.83l8.58 3.91a2 2 0 0 0 1.66 0l8.58-3.9a1 1 0 0 0 0-1.83z',
      {
        path: 'M2 12a1 1 0 0 0 .58.91l8.6 3.91a2 2 0 0 0 1.65 0l8.58-3.9A1 1 0 0 0 22 12',
        timing,
        together: { y: -5 },
        apart: { y: 0 },
      },
      {
        path: 'M2 17a1 1 0 0 0 .58.91l8.6 3.91a2 2 0 0 0 1.65 0l8.58-3.9A1 1 0 0 0 22 17',
        timing,
        together: { y: -9 },
        apart: { y: 0 },
      },
    ],
  },
  (run) => ({
    async start() {
      await run('together');
      // Begins only once the sheets have met, and is not awaited, so `start` resolves while they
      // are still parting.
      run('apart');
    },
    stop: () => run('normal'),
  }),
);
