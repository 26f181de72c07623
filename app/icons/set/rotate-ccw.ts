/*
 * Winds the whole arrow counterclockwise; the minus sign of the angle gives the direction.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { windTo } from '#app/icons/motion/movements.ts';
import { TURNING_BACK } from '#app/icons/motion/outlines.ts';

export const RotateCCWIcon = animatedIcon('RotateCCWIcon', { ...windTo(-50), parts: [TURNING_BACK] });
