/*
 * Pins the byte counts at which a size changes its unit, and that only the last ending of a name
 * counts.
 */
import { expect, test } from 'vitest';
import { fileSizeText, isImageName } from './file-texts.ts';

test.each([
  [1023, '1023 B'],
  [1024, '1.0 KB'],
  [1024 ** 2, '1.0 MB'],
  [1_572_864, '1.5 MB'],
])('%i bytes read %j', (bytes, text) => {
  expect(fileSizeText(bytes)).toBe(text);
});

test('an image is known by the end of its name', () => {
  expect(isImageName('Front.final.PNG')).toBe(true);
  expect(isImageName('front.png.zip')).toBe(false);
});
