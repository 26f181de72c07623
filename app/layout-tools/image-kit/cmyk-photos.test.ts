/*
 * Checks `isCmykPhotoAmong` with small JPEGs made on the spot, in four colours and in three.
 */
import sharp from 'sharp';
import { expect, test } from 'vitest';
import { isCmykPhotoAmong } from './cmyk-photos.ts';

async function photo(background: string, space: 'cmyk' | 'srgb', options = {}) {
  const image = sharp({ create: { width: 20, height: 20, channels: 3, background } });
  return new Blob([new Uint8Array(await image.toColourspace(space).jpeg(options).toBuffer())]);
}

test('a CMYK photo is known among others by all that it holds', async () => {
  const red = await photo('#cc0000', 'cmyk');
  // As long as the photo but with another last byte, so the size alone can't tell them apart and
  // the bytes must be compared.
  const asLong = new Blob([red.slice(0, -1), 'x']);
  expect(await isCmykPhotoAmong(red, [new Blob(['short']), asLong])).toBe(false);
  expect(await isCmykPhotoAmong(red, [asLong, red.slice()])).toBe(true);
  const inSteps = await photo('#cc0000', 'cmyk', { progressive: true });
  expect(await isCmykPhotoAmong(inSteps, [inSteps])).toBe(true);
  // Equal to itself, yet false: it has three colour components, not four.
  const forScreens = await photo('#cc0000', 'srgb');
  expect(await isCmykPhotoAmong(forScreens, [forScreens])).toBe(false);
});
