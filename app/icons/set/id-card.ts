/*
 * Draws the person and then the text onto a card that is there from the start.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { DRAW_IN } from '#app/icons/motion/movements.ts';
import { box, circle } from '#app/icons/motion/outlines.ts';
import type { Part } from '#app/icons/motion/part.ts';

/**
 * Steps begin 0.1 seconds apart but take 0.3, so they overlap. Both lines of text have order 2 and
 * start together at 0.2.
 */
const inOrder = (order: number, path: string): Part => ({
  path,
  animate: { ...DRAW_IN, duration: 0.3, delay: 0.1 * order },
});

export const IdCardIcon = animatedIcon('IdCardIcon', {
  parts: [
    box(2, 5, 20, 14, 2),
    inOrder(0, 'M13 19a4 4 0 0 0-8 0'),
    inOrder(1, circle(9, 12, 3)),
    inOrder(2, 'M16 10h2'),
    inOrder(2, 'M16 14h2'),
  ],
});
