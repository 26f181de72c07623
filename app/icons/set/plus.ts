/*
 * Half a turn brings the plus onto itself, so it ends looking unchanged.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { spring } from '#app/icons/motion/spring.ts';

export const PlusIcon = animatedIcon('PlusIcon', {
  timing: spring(100, 15),
  animate: { turn: 180 },
  parts: ['M5 12h14', 'M12 5v14'],
});
