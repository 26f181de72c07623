/*
 * Only the tick moves. The outline of the envelope stops short of the lower right corner to leave
 * room for it.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { SLOW_CHECK_MARK } from '#app/icons/motion/movements.ts';

export const MailCheckIcon = animatedIcon('MailCheckIcon', {
  parts: [
    'M22 13V6a2 2 0 0 0-2-2H4a2 2 0 0 0-2 2v12c0 1.1.9 2 2 2h8',
    'm22 7-8.97 5.7a1.94 1.94 0 0 1-2.06 0L2 7',
    { path: 'm16 19 2 2 4-4', ...SLOW_CHECK_MARK },
  ],
});
