/*
 * The arrow moves 3 units up and left and back, while its shaft shrinks towards the tip at 17, 17
 * and so stays joined to the head.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';

export const ArrowDownRightIcon = animatedIcon('ArrowDownRightIcon', {
  parts: [
    {
      animate: { x: [0, -3, 0], y: [0, -3, 0], duration: 0.5 },
      parts: [{ path: 'm7 7 10 10', pivot: [17, 17], animate: { scale: [1, 0.85, 1], duration: 0.5 } }, 'M17 7v10H7'],
    },
  ],
});
