/*
 * Swells the page a little and then redraws its three lines of text, one after the other.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import type { Part } from '#app/icons/motion/part.ts';

/** A line shrinks into its right end and grows out again. */
const textLine = (delay: number, path: string): Part => ({
  path,
  animate: { length: [1, 0, 1], duration: 0.7, delay },
});

/**
 * The first line starts at 0.3 seconds, just when the page has grown; the last one ends at 0.7 +
 * 0.7 = 1.4.
 */
export const FileTextIcon = animatedIcon('FileTextIcon', {
  animate: { scale: 1.05, duration: 0.3, ease: 'ease-out' },
  parts: [
    'M6 22a2 2 0 0 1-2-2V4a2 2 0 0 1 2-2h8a2.4 2.4 0 0 1 1.704.706l3.588 3.588A2.4 2.4 0 0 1 20 8v12a2 2 0 0 1-2 2z',
    'M14 2v5a1 1 0 0 0 1 1h5',
    textLine(0.3, 'M10 9H8'),
    textLine(0.5, 'M16 13H8'),
    textLine(0.7, 'M16 17H8'),
  ],
});
