/*
 * Drives the truck on the spot: body and wheels bounce, the wheels spin and speed lines stream
 * past, repeating without end.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { circle } from '#app/icons/motion/outlines.ts';
import type { Part } from '#app/icons/motion/part.ts';

/**
 * Invisible at rest and at both ends of a pass, so the jump from -16 back to 0 does not show. Each
 * order starts 0.08 seconds later.
 */
const speedLine = (order: number, path: string): Part => ({
  path,
  style: { opacity: 0, scale: '0 1' },
  animate: {
    opacity: [0, 0.7, 0.5, 0],
    x: [0, -4, -10, -16],
    scale: ['0.2 1', '1 1', '0.8 1', '0.3 1'],
    times: [0, 0.2, 0.6, 1],
    duration: 0.5,
    ease: 'ease-out',
    delay: 0.08 * order,
    repeat: Number.POSITIVE_INFINITY,
  },
});

const SPOKE = { strokeWidth: 1.5 };
/**
 * Shared by the body and the wheels, so that they stay together as they bounce.
 */
const BOUNCE: Part = { animate: { y: [0, -1, 0, -0.5, 0], duration: 0.4, repeat: Number.POSITIVE_INFINITY } };

/**
 * Needs two nested groups, because the bounce takes 0.4 seconds and the spin 0.5. The spokes make
 * the turning of a round wheel visible.
 */
const wheel = (x: number): Part => ({
  ...BOUNCE,
  parts: [
    {
      parts: [circle(x, 18, 2), { path: `M${x} 16.5v3`, style: SPOKE }, { path: `M${x - 1.5} 18h3`, style: SPOKE }],
      animate: { turn: [0, 360], duration: 0.5, ease: 'linear', repeat: Number.POSITIVE_INFINITY },
    },
  ],
});

export const TruckIcon = animatedIcon('TruckIcon', {
  parts: [
    speedLine(0, 'M0 8h5'),
    speedLine(1, 'M-1 11h7'),
    speedLine(2, 'M0 14h4'),
    {
      ...BOUNCE,
      parts: [
        'M14 18V6a2 2 0 0 0-2-2H4a2 2 0 0 0-2 2v11a1 1 0 0 0 1 1h2',
        'M15 18H9',
        'M19 18h2a1 1 0 0 0 1-1v-3.65a1 1 0 0 0-.22-.624l-3.48-4.35A1 1 0 0 0 17.52 8H14',
      ],
    },
    wheel(7),
    wheel(17),
  ],
});
