/*
 * Draws the ring and then the slash, which waits 0.5 seconds because the ring takes 0.4.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { QUICK_DRAW_IN, QUICK_RETURN } from '#app/icons/motion/movements.ts';
import { circle } from '#app/icons/motion/outlines.ts';
import type { Part } from '#app/icons/motion/part.ts';

/**
 * Spread before each `animate`; its own 0.3 seconds win over the duration in `QUICK_RETURN`.
 */
const DRAWN: Part = { normal: { ...QUICK_RETURN, duration: 0.3 } };

export const BanIcon = animatedIcon('BanIcon', {
  parts: [
    { path: circle(12, 12, 10), ...DRAWN, animate: { ...QUICK_DRAW_IN, duration: 0.4 } },
    { path: 'M4.929 4.929 19.07 19.071', ...DRAWN, animate: { ...QUICK_DRAW_IN, duration: 0.4, delay: 0.5 } },
  ],
});
