/*
 * Fires confetti and streamers out of a popper, which jerks along the same diagonal at the same
 * time.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import type { Part } from '#app/icons/motion/part.ts';

/**
 * Pieces start 5 units to the lower left, on the side of the cone, and fly to where they are
 * drawn.
 */
const FLIGHT = { x: [-5, 0], y: [5, 0], duration: 0.7, ease: 'ease-out' };

/**
 * Grows to 1.1, slightly past its size, before it settles at 1.
 */
const confetti = (path: string): Part => ({
  path,
  animate: { ...FLIGHT, opacity: [0, 1], scale: [0.5, 0.8, 1, 1.1, 1] },
});

/**
 * Also unrolls along its length during the flight, and starts smaller than the confetti.
 */
const streamer = (path: string): Part => ({
  path,
  animate: { ...FLIGHT, opacity: [0, 1], length: [0, 0.5, 1], scale: [0.3, 0.8, 1, 1.1, 1] },
});

/**
 * The cone itself begins 1.5 units back and moves up into its place.
 */
export const PartyPopperIcon = animatedIcon('PartyPopperIcon', {
  parts: [
    {
      animate: { x: [-1.5, 0], y: [1.5, 0], ease: 'ease-out' },
      parts: [
        'M5.8 11.3 2 22l10.7-3.79',
        'M11 13c1.93 1.93 2.83 4.17 2 5-.83.83-3.07-.07-5-2-1.93-1.93-2.83-4.17-2-5 .83-.83 3.07.07 5 2Z',
      ],
    },
    confetti('M4 3h.01'),
    confetti('M22 8h.01'),
    confetti('M15 2h.01'),
    confetti('M22 20h.01'),
    streamer('M14 10l.03-.14a1.8 1.8 0 0 1 1.76-1.44h.38c.88 0 1.55-.77 1.45-1.63a2.9 2.9 0 0 1 1.96-3.12L22 2'),
    streamer('M17 17h.58c.71 0 1.32-.52 1.43-1.22.16-.91 1.12-1.45 1.98-1.11L22 13'),
    streamer('M9 7v-.77c0-.71.52-1.33 1.22-1.43.91-.16 1.45-1.12 1.11-1.98L11 2'),
  ],
});
