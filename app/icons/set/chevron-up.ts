/*
 * The nudge is negative because y grows downward, so the chevron goes up.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { nudge } from '#app/icons/motion/movements.ts';

export const ChevronUpIcon = animatedIcon('ChevronUpIcon', { parts: [{ path: 'm18 15-6-6-6 6', ...nudge(0, -2) }] });
