/*
 * Checks what `withDensity` writes and what `isFineBaseline` accepts, the latter on JPEGs packed
 * by sharp.
 */
import sharp from 'sharp';
import { expect, test } from 'vitest';
import { isFineBaseline, withDensity } from './jpeg-header.ts';

test.each([
  ['with a header of its own', [0xff, 0xe0, 0, 16, 0x4a, 0x46, 0x49, 0x46, 0, 1, 2, 0, 0, 1, 0, 1, 0, 0, 0xff, 0xdb]],
  ['without one', [0xff, 0xdb]],
])('a JPEG tells its dots to the inch: %s', (_, rest) => {
  const jpeg = withDensity(new Uint8Array([0xff, 0xd8, ...rest]), 300);
  // The unit 1 stands for dots to the inch; then 300 follows twice, across and down, as 0x01 and
  // 0x2c: 256 + 44.
  expect([...jpeg.slice(13, 18)]).toEqual([1, 0x01, 0x2c, 0x01, 0x2c]);
  expect([...jpeg.slice(0, 11)]).toEqual([0xff, 0xd8, 0xff, 0xe0, 0, 16, 0x4a, 0x46, 0x49, 0x46, 0]);
  // Both cases end alike: two bytes of start and 18 of header come before the rest.
  expect([...jpeg.slice(20)]).toEqual([0xff, 0xdb]);
});

test.each([
  ['a press takes', { chromaSubsampling: '4:4:4' }, true],
  ['with coarse colours', { chromaSubsampling: '4:2:0' }, false],
  ['that comes in steps', { chromaSubsampling: '4:4:4', progressive: true }, false],
])('a JPEG %s is known by its header', async (_, options, isFine) => {
  const image = sharp({ create: { width: 20, height: 20, channels: 3, background: '#cc0000' } });
  expect(isFineBaseline(await image.jpeg(options).toBuffer())).toBe(isFine);
});
