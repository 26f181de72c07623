/*
 * The left ends stay in place while the middle line grows from 12 units to 16 and the lowest
 * shrinks from 14 to 9.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { ALIGN, drawn } from '#app/icons/motion/movements.ts';

export const AlignLeftIcon = animatedIcon('AlignLeftIcon', {
  parts: [
    'M3 5h18',
    { path: 'M3 12h16', timing: ALIGN, style: drawn(12 / 16), animate: { length: 1 } },
    { path: 'M3 19h14', timing: ALIGN, animate: { length: 9 / 14 } },
  ],
});
