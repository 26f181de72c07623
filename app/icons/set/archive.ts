import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { box } from '#app/icons/motion/outlines.ts';
import { spring } from '#app/icons/motion/spring.ts';

export const ArchiveIcon = animatedIcon('ArchiveIcon', {
  parts: [
    { path: box(2, 3, 20, 5, 1), timing: { ...spring(200, 25), duration: 0.2 }, animate: { y: -1.5 } },
    // The body goes down by 1, and its sides, which end at the lid, lose another 2 of a stroke of 40.3.
    {
      path: 'M4 8v11a2 2 0 0 0 2 2h12a2 2 0 0 0 2-2V8',
      animate: { y: 1, length: 1 - 4 / 40.3, offset: 2 / 40.3 },
    },
    { path: 'M10 12h4', animate: { y: 3 } },
  ],
});
