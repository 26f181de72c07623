/*
 * Keeps the receipt still and moves only the sign on it, whose curve and bar follow two separate
 * shared movements.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { CURRENCY_STROKE, LATE_BAR } from '#app/icons/motion/movements.ts';
import { RECEIPT } from '#app/icons/motion/outlines.ts';

export const ReceiptIcon = animatedIcon('ReceiptIcon', {
  parts: [
    RECEIPT,
    { path: 'M16 8h-6a2 2 0 0 0 0 4h4a2 2 0 0 1 0 4H8', ...CURRENCY_STROKE },
    { path: 'M12 7v10', ...LATE_BAR },
  ],
});
