/*
 * Only the arrow moves, its shaft and head grouped as one, above a tray that stays still.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { moveArrow } from '#app/icons/motion/movements.ts';

export const DownloadIcon = animatedIcon('DownloadIcon', {
  parts: ['M21 15v4a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2v-4', { parts: ['M12 15V3', 'm7 10 5 5 5-5'], ...moveArrow(2) }],
});
