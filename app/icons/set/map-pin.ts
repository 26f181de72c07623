/*
 * Lifts the pin by 5 and lets it sink to 3 above its place, where it hovers.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { QUICK_DRAW_IN } from '#app/icons/motion/movements.ts';
import { circle } from '#app/icons/motion/outlines.ts';

/**
 * The ring starts to draw after 0.3 seconds, just as the pin is highest: 0.6 * 0.5 = 0.3.
 */
export const MapPinIcon = animatedIcon('MapPinIcon', {
  animate: { y: [0, -5, -3], times: [0, 0.6, 1], duration: 0.5 },
  parts: [
    'M20 10c0 4.993-5.539 10.193-7.399 11.799a1 1 0 0 1-1.202 0C9.539 20.193 4 14.993 4 10a8 8 0 0 1 16 0',
    { path: circle(12, 10, 3), animate: { ...QUICK_DRAW_IN, offset: [0.5, 0], delay: 0.3, duration: 0.5 } },
  ],
});
