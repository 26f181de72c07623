/*
 * Pushes three boxes away from the corner they share in the middle, each by 1.5 units: one to the
 * lower left, one to the lower right, one straight up.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';

/**
 * The shifted strokes can pass the edge of the drawing area, where they would otherwise be cut
 * off.
 */
export const BoxesIcon = animatedIcon('BoxesIcon', {
  style: { overflow: 'visible' },
  parts: [
    {
      animate: { x: -1.5, y: 1.5 },
      parts: [
        'M2.97 12.92A2 2 0 0 0 2 14.63v3.24a2 2 0 0 0 .97 1.71l3 1.8a2 2 0 0 0 2.06 0L12 19v-5.5l-5-3z',
        'm7 16.5-4.74-2.85',
        'm7 16.5 5-3',
        'M7 16.5v5.17',
      ],
    },
    {
      animate: { x: 1.5, y: 1.5 },
      parts: [
        'M12 13.5V19l3.97 2.38a2 2 0 0 0 2.06 0l3-1.8a2 2 0 0 0 .97-1.71v-3.24a2 2 0 0 0-.97-1.71L17 10.5z',
        'm17 16.5-5-3',
        'm17 16.5 4.74-2.85',
        'M17 16.5v5.17',
      ],
    },
    {
      animate: { y: -1.5 },
      parts: [
        'M7.97 4.42A2 2 0 0 0 7 6.13v4.37l5 3 5-3V6.13a2 2 0 0 0-.97-1.71l-3-1.8a2 2 0 0 0-2.06 0z',
        'M12 8 7.26 5.15',
        'm12 8 4.74-2.85',
        'M12 13.5V8',
      ],
    },
  ],
});
