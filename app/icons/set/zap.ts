/*
 * Draws the outline of the bolt in a single stroke, with shared movements made to last 0.6 both
 * ways.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { QUICK_DRAW_IN, QUICK_RETURN } from '#app/icons/motion/movements.ts';

/**
 * The duration stands after the spread, so it replaces one that the shared movement may bring.
 */
export const ZapIcon = animatedIcon('ZapIcon', {
  parts: [
    {
      path: 'M4.44 11.439A1.5 1.5 0 0 0 5.5 14h4.002a.5.5 0 0 1 .471.666L8.086 20a1.5 1.5 0 0 0 2.475 1.56l9-9A1.5 1.5 0 0 0 18.5 10h-3.997a.5.5 0 0 1-.472-.667L15.914 4a1.5 1.5 0 0 0-2.474-1.561z',
      animate: { ...QUICK_DRAW_IN, duration: 0.6 },
      normal: { ...QUICK_RETURN, duration: 0.6 },
    },
  ],
});
