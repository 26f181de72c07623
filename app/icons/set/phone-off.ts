/*
 * Draws the slash at an even pace from the upper right to the lower left. The handset stays still,
 * in two pieces that leave a gap for it.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';

export const PhoneOffIcon = animatedIcon('PhoneOffIcon', {
  parts: [
    'M10.1 13.9a14 14 0 0 0 3.732 2.668 1 1 0 0 0 1.213-.303l.355-.465A2 2 0 0 1 17 15h3a2 2 0 0 1 2 2v3a2 2 0 0 1-2 2 18 18 0 0 1-12.728-5.272',
    'M4.76 13.582A18 18 0 0 1 2 4a2 2 0 0 1 2-2h3a2 2 0 0 1 2 2v3a2 2 0 0 1-.8 1.6l-.468.351a1 1 0 0 0-.292 1.233 14 14 0 0 0 .244.473',
    { path: 'M22 2 2 22', animate: { length: [0, 1], duration: 0.4, ease: 'linear' } },
  ],
});
