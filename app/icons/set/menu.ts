/*
 * Turns three bars into a cross: the outer ones move 6 units onto the middle line and tilt, while
 * the middle one fades out.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { spring } from '#app/icons/motion/spring.ts';

const timing = spring(260, 20);

export const MenuIcon = animatedIcon('MenuIcon', {
  parts: [
    { path: 'M4 6h16', animate: { turn: 45, y: 6, ...timing } },
    { path: 'M4 12h16', animate: { opacity: 0, ...timing } },
    { path: 'M4 18h16', animate: { turn: -45, y: -6, ...timing } },
  ],
});
