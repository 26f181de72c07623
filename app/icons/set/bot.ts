/*
 * Blinks both eyes together after 0.2 seconds, while the head, its antenna and its ears keep
 * still. Sharing one constant keeps the eyes in step.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { box } from '#app/icons/motion/outlines.ts';
import type { Part } from '#app/icons/motion/part.ts';

/** The ends of the eye meet in its middle. */
const BLINK: Part = { animate: { length: [1, 0, 1], offset: [0, 0.5, 0], duration: 0.5, delay: 0.2 } };

export const BotIcon = animatedIcon('Bot', {
  parts: [
    'M12 8V4H8',
    box(4, 8, 16, 12, 2),
    'M2 14h2',
    'M20 14h2',
    { path: 'M9 13v2', ...BLINK },
    { path: 'M15 13v2', ...BLINK },
  ],
});
