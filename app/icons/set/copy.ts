import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { box } from '#app/icons/motion/outlines.ts';
import { spring } from '#app/icons/motion/spring.ts';

const timing = spring(160, 17);

export const CopyIcon = animatedIcon('CopyIcon', {
  parts: [
    { path: box(8, 8, 14, 14, 2), timing, animate: { x: -3, y: -3 } },
    { path: 'M4 16c-1.1 0-2-.9-2-2V4c0-1.1.9-2 2-2h10c1.1 0 2 .9 2 2', timing, animate: { x: 3, y: 3 } },
  ],
});
