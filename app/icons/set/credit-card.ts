/*
 * Pulls the card 4 units to the left, lets it swing 1.5 past its place and settles it. The way
 * back to `normal` is a spring.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { box } from '#app/icons/motion/outlines.ts';
import { spring } from '#app/icons/motion/spring.ts';

export const CreditCardIcon = animatedIcon('CreditCardIcon', {
  parts: [
    {
      animate: { x: [0, -4, 1.5, 0], times: [0, 0.4, 0.75, 1], duration: 0.7 },
      normal: spring(280, 18),
      parts: [box(2, 5, 20, 14, 2), 'M2 10h20', 'M6 14h2'],
    },
  ],
});
