/*
 * The tray below stays still, while the shaft and the head of the arrow form one group and share
 * the movement that moveArrow(-2) gives.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { moveArrow } from '#app/icons/motion/movements.ts';

export const UploadIcon = animatedIcon('UploadIcon', {
  parts: ['M21 15v4a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2v-4', { parts: ['M12 3v12', 'm17 8-5-5-5 5'], ...moveArrow(-2) }],
});
