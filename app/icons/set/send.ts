import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';

/** Dashes and gaps of 2 along the trail, which is 33.4 long. */
const DASH = 2 / 33.4;
const DASHES = Array.from({ length: 9 }, (_, index) => index);

/** The trail with its first dashes. It has no room for a drawn length beside them, so they grow one after the other. */
const trail = (count: number) => DASHES.map((index) => (index < count ? `${DASH} ${DASH}` : `0 ${2 * DASH}`)).join(' ');

export const SendIcon = animatedIcon('SendIcon', {
  parts: [
    {
      path: 'M-3 28C-1.9 27 2.1 24 3.3 22S4.7 17.1 4.2 16.1 .8 15.1.3 15.8-.3 20.4 1.2 20.4C2.6 20.4 7.7 16.6 9 15.8',
      style: { opacity: 0, strokeWidth: 1, strokeLinecap: 'butt', strokeDasharray: trail(0) },
      animate: {
        length: [0, ...DASHES.map((index) => index + 1)].map(trail),
        opacity: 1,
        x: 0,
        y: 0,
        duration: 0.55,
        delay: 0.1,
      },
      normal: { x: -3, y: 3 },
    },
    {
      timing: { duration: 0.5 },
      animate: { x: 3, y: -3, scale: 0.8 },
      parts: [
        'M10.03 15.76a3 3 0 0 0-1.8-1.8l-5.71-2.08a1 1 0 0 1 .1-1.8l17-7a1 1 0 0 1 1.3 1.3l-7 17a1 1 0 0 1-1.86-.04z',
        'M20.7 3.3 9.34 14.66',
      ],
    },
  ],
});
