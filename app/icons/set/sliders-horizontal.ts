import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { drawn } from '#app/icons/motion/movements.ts';
import type { Part } from '#app/icons/motion/part.ts';
import { spring } from '#app/icons/motion/spring.ts';

const timing = spring(100, 12, 0.4);

const knob = (path: string, x: number): Part => ({ path, timing, animate: { x } });

/** A piece of a bar, from the edge to where it reaches at most; the rest are the places of its inner end. */
const piece = (edge: number, y: number, from: number, to: number): Part => {
  const length = Math.max(Math.abs(from - edge), Math.abs(to - edge));
  return {
    path: `M${edge} ${y}h${from < edge ? -length : length}`,
    timing,
    style: drawn(Math.abs(from - edge) / length),
    animate: { length: Math.abs(to - edge) / length },
  };
};

export const SlidersHorizontalIcon = animatedIcon('SlidersHorizontalIcon', {
  parts: [
    piece(3, 5, 10, 5),
    knob('M14 3v4', -5),
    piece(21, 5, 14, 10),
    piece(3, 12, 8, 13),
    knob('M8 10v4', 6),
    piece(21, 12, 12, 18),
    piece(3, 19, 12, 4),
    knob('M16 17v4', -8),
    piece(21, 19, 16, 8),
  ],
});
