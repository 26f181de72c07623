/*
 * Swings the whole icon in turns that die away, 4, -3, 2 and 0 degrees. The movement sits on the
 * icon itself, so all parts keep together.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { SOFT_RETURN } from '#app/icons/motion/movements.ts';
import { box } from '#app/icons/motion/outlines.ts';

export const BriefcaseBusinessIcon = animatedIcon('BriefcaseBusinessIcon', {
  // It hangs by its handle.
  pivot: [12, 4],
  animate: { turn: [0, 4, -3, 2, 0], duration: 0.9 },
  normal: SOFT_RETURN,
  parts: [
    'M12 12h.01',
    'M16 6V4a2 2 0 0 0-2-2h-4a2 2 0 0 0-2 2v2',
    'M22 13a18.15 18.15 0 0 1-20 0',
    box(2, 6, 20, 14, 2),
  ],
});
