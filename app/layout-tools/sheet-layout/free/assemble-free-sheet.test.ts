/*
 * Checks `printPixels` on layers that carry little more than a size, a turn and a crop, so no
 * bitmap has to be decoded.
 */
import { expect, test } from 'vitest';
import type { Picture } from '#app/layout-tools/image-kit/pictures.ts';
import { turnedBy, UPRIGHT } from '#app/layout-tools/image-kit/turning.ts';
import { printPixels } from './assemble-free-sheet.ts';
import { type FreeLayer, NO_CROP } from './layers.ts';

const half = { ...NO_CROP, r: 0.5 };

// The trimmed one keeps a window of 3000×3000, and 600 / 3000 gives 600×600. The stretched one
// could keep all 6000 pixels across, but 600 / 3000 down is the smaller scale and holds for both
// sides.
test.each([
  ['a large picture printed small', 6000, 3000, 0, 2, 1, NO_CROP, [1200, 600]],
  ['a small picture, which stays small', 300, 300, 0, 4, 4, NO_CROP, [300, 300]],
  ['a trimmed one by its window', 6000, 3000, 0, 1, 1, half, [600, 600]],
  ['a stretched one by its denser side', 6000, 3000, 0, 10, 1, NO_CROP, [1200, 600]],
  ['a turned one as it lies on the sheet', 6000, 3000, 90, 1, 2, NO_CROP, [600, 1200]],
])('%s is sent with the pixels that print', (_, width, height, degrees, wIn, hIn, crop, expected) => {
  const turn = turnedBy(UPRIGHT, degrees);
  const size = printPixels({ bmp: { width, height } as Picture, turn, crop, wIn, hIn } as FreeLayer);
  expect([size.width, size.height]).toEqual(expected);
});
