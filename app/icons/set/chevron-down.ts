/*
 * Nudges the chevron by 2 downward, the way it points.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { nudge } from '#app/icons/motion/movements.ts';

export const ChevronDownIcon = animatedIcon('ChevronDownIcon', { parts: [{ path: 'm6 9 6 6 6-6', ...nudge(0, 2) }] });
