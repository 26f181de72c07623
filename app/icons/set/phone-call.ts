/*
 * Shakes the ringing phone while its two waves vanish and come back, the inner one first.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { HANDSET } from '#app/icons/motion/outlines.ts';
import type { Part } from '#app/icons/motion/part.ts';
import { spring } from '#app/icons/motion/spring.ts';

/**
 * Orders start at 1, so the waves return after 0.1 and 0.2 seconds.
 */
const wave = (order: number, path: string): Part => ({
  path,
  fadeOut: { opacity: 0, duration: 0.3 },
  fadeIn: { opacity: 1, ...spring(300, 20), delay: 0.1 * order },
  normal: { duration: 0.4 },
});

export const PhoneCallIcon = animatedIcon(
  'PhoneCallIcon',
  {
    style: { overflow: 'visible' },
    animate: { turn: [10, 20, -10, 10, 0], scale: [1, 1.1, 1.2, 1.1, 1], duration: 0.9 },
    parts: [HANDSET, wave(1, 'M13 6a5 5 0 0 1 5 5'), wave(2, 'M13 2a9 9 0 0 1 9 9')],
  },
  (run) => ({
    async start() {
      // Not awaited, so that the shake and the fading start together; the waves only have
      // `fadeOut` and `fadeIn` to follow.
      run('animate');
      await run('fadeOut');
      // Has to wait until the waves are gone, or they would turn around halfway.
      run('fadeIn');
    },
    stop: () => run('normal'),
  }),
);
