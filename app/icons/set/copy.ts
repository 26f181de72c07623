import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { box } from '#app/icons/motion/outlines.ts';
import { spring } from '#app/icons/motion/spring.ts';

const timing = spring(160, 17);

/** The sheets trade places. What the front one hides of the back one goes along with it, around its edge. */
export const CopyIcon = animatedIcon('CopyIcon', {
  parts: [
    { path: box(8, 8, 14, 14, 2), timing, animate: { x: -6, y: -6 } },
    {
      path: 'M4 16a2 2 0 0 1-2-2V4a2 2 0 0 1 2-2h10a2 2 0 0 1 2 2v10a2 2 0 0 1-2 2z',
      style: { strokeDasharray: '0.56 0.45' },
      timing,
      animate: { x: 6, y: 6, offset: 0.5 },
    },
  ],
});
