/*
 * Cuts the sign into five strokes: curve, stem and leg share one movement and the two crossbars
 * another, so that strokes of a kind move alike.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { CURRENCY_STROKE, LATE_BAR } from '#app/icons/motion/movements.ts';

export const IndianRupeeIcon = animatedIcon('IndianRupeeIcon', {
  parts: [
    { path: 'M10 4c5.333 0 5.333 8 0 8', ...CURRENCY_STROKE },
    { path: 'M10 12H6', ...CURRENCY_STROKE },
    { path: 'm14 20-8-8', ...CURRENCY_STROKE },
    { path: 'M6 4h12', ...LATE_BAR },
    { path: 'M6 8h12', ...LATE_BAR },
  ],
});
