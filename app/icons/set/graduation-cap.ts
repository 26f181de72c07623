/*
 * Lifts and tilts the cap while its tassel swings. The tassel is nested in the cap's group, so its
 * own turns, about its upper end, add to those of the cap.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';

export const GraduationCapIcon = animatedIcon('GraduationCapIcon', {
  parts: [
    {
      pivot: [12, 12],
      animate: { y: [0, -2, 0], turn: [0, -2, 2, 0], duration: 0.6 },
      parts: [
        'M21.42 10.922a1 1 0 0 0-.019-1.838L12.83 5.18a2 2 0 0 0-1.66 0L2.6 9.08a1 1 0 0 0 0 1.832l8.57 3.908a2 2 0 0 0 1.66 0z',
        'M6 12.5V16a6 3 0 0 0 12 0v-3.5',
        { path: 'M22 10v6', pivot: [22, 10], animate: { turn: [0, 15, -10, 5, 0], duration: 0.8, delay: 0.1 } },
      ],
    },
  ],
});
