import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { box } from '#app/icons/motion/outlines.ts';
import type { Part } from '#app/icons/motion/part.ts';

/** The strokes fade in together, and grow one after the other. */
const step = (order: number, path: string): Part => ({
  path,
  animate: { length: [0, 1], opacity: { to: [0, 1], delay: 0.15 }, duration: 0.3, delay: 0.1 * order },
});

export const WorkflowIcon = animatedIcon('WorkflowIcon', {
  parts: [step(0, box(3, 3, 8, 8, 2)), step(3, 'M7 11v4a2 2 0 0 0 2 2h4'), step(0, box(13, 13, 8, 8, 2))],
});
