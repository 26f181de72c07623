/*
 * Pins down the geometry of free layers: where new designs land, how turns, flips and crops map
 * back to picture pixels, what drags do, and how the pile is reordered. Most cases start from one
 * 4 × 2 inch layer at (1, 1) that shows a 1200 × 600 picture, so one inch is 300 pixels. Expected
 * values can be worked out by hand from those numbers.
 */
import { expect, test } from 'vitest';
import type { Picture } from '#app/layout-tools/image-kit/pictures.ts';
import { UPRIGHT } from '#app/layout-tools/image-kit/turning.ts';
import { SHEET_SIZES } from '../sheets.ts';
import { dragged, type Grip } from './handles.ts';
import {
  entryFrame,
  type FreeLayer,
  flippedLayer,
  NO_CROP,
  pixelAt,
  stacked,
  turnedLayer,
  windowOf,
  withoutCrop,
} from './layers.ts';

/**
 * The geometry reads only the width and height, so the cast spares the tests a real picture.
 */
const picture = (width: number, height: number) => ({ width, height }) as Picture;
const layer = (changed: Partial<FreeLayer> = {}): FreeLayer => ({
  id: 'a',
  name: 'card.png',
  bmp: picture(1200, 600),
  turn: UPRIGHT,
  crop: NO_CROP,
  xIn: 1,
  yIn: 1,
  wIn: 4,
  hIn: 2,
  ...changed,
});

/** Compares lengths as a person would: 0.30000000000000004 is 0.3. */
const rounded = (value: unknown) =>
  JSON.parse(JSON.stringify(value, (_, entry) => (typeof entry === 'number' ? Number(entry.toFixed(6)) : entry)));

test.each([
  ['at 300 DPI', picture(3000, 1500), 0, { xIn: 0.5, yIn: 0.5, wIn: 10, hIn: 5 }],
  ['as large as fits', picture(9000, 3000), 0, { xIn: 0.5, yIn: 0.5, wIn: 22, hIn: 7.333333 }],
  ['never beyond the sheet', picture(6600, 5100), 3, { xIn: 1, yIn: 1, wIn: 22, hIn: 17 }],
  ['beside the one before', picture(300, 300), 7, { xIn: 2.25, yIn: 2.25, wIn: 1, hIn: 1 }],
  ['on the first again', picture(300, 300), 8, { xIn: 0.5, yIn: 0.5, wIn: 1, hIn: 1 }],
])('a new design lies %s', (_, bmp, layersBefore, frame) => {
  expect(rounded(entryFrame(bmp, SHEET_SIZES['18x23'], layersBefore))).toEqual(frame);
});

// The centre is (3, 2) both before and after: 1 + 4/2 and 1 + 2/2, then 2 + 2/2 and 0 + 4/2.
// Turning back must restore every field exactly.
test('a turned layer keeps its centre, and its trims turn with the picture', () => {
  const crop = { l: 0.1, t: 0, r: 0, b: 0.2 };
  const turned = turnedLayer(layer({ crop }), true);
  expect(turned).toMatchObject({ xIn: 2, yIn: 0, wIn: 2, hIn: 4, crop: { l: 0.2, t: 0.1, r: 0, b: 0 } });
  expect(turnedLayer(turned, false)).toEqual(layer({ crop }));
});

// The corner is the picture's own pixel that is shown at the top left after the changes. Order
// matters: a flip acts on the picture as shown, not as stored.
test.each<[string, ('clockwise' | 'back' | 'across' | 'down')[], [column: number, row: number]]>([
  ['turned clockwise', ['clockwise'], [0, 599]],
  ['turned back', ['back'], [1199, 0]],
  ['turned about', ['clockwise', 'clockwise'], [1199, 599]],
  ['flipped across', ['across'], [1199, 0]],
  ['flipped down', ['down'], [0, 599]],
  ['flipped after a turn', ['clockwise', 'across'], [0, 0]],
  ['turned after a flip', ['across', 'clockwise'], [1199, 599]],
  ['flipped down after a turn', ['back', 'down'], [0, 0]],
])('%s, a layer has the right corner first, and trims the same of its picture', (_, changes, corner) => {
  const change = (start: FreeLayer) =>
    changes.reduce((now, name) => {
      if (name === 'clockwise' || name === 'back') return turnedLayer(now, name === 'clockwise');
      return flippedLayer(now, name === 'across');
    }, start);
  const whole = change(layer());
  expect(Object.values(pixelAt(whole, whole.xIn, whole.yIn))).toEqual(corner);
  const trimmed = layer({ crop: { l: 0.1, t: 0, r: 0.3, b: 0.2 } });
  // However the layer is turned, the trims cut the same pixels: 0.1 of 1200 is 120, the 0.6 left
  // is 720, and 0.8 of 600 is 480.
  expect(rounded(windowOf(change(trimmed), trimmed.bmp))).toEqual({ x: 120, y: 0, width: 720, height: 480 });
});

const resize = (handle: 'se' | 'w' | 'nw' | 'e'): Grip => ({ kind: 'resize', handle });
const crop = (handle: 'se' | 'w' | 'nw' | 'e'): Grip => ({ kind: 'crop', handle });
// The edges opposite the handle must not move. The layer ends at x = 5, so a west handle dragged
// too far stops at 4.9, which leaves the minimum of 0.1.
test.each<[string, Grip, number, number, boolean, Partial<FreeLayer>]>([
  ['a corner keeps proportions', resize('se'), 1, 0.2, true, { xIn: 1, yIn: 1, wIn: 5, hIn: 2.5 }],
  ['a corner stretches', resize('se'), 1, 0.2, false, { xIn: 1, yIn: 1, wIn: 5, hIn: 2.2 }],
  ['the opposite corner stays', resize('nw'), -1, 0, true, { xIn: 0, yIn: 0.5, wIn: 5, hIn: 2.5 }],
  ['a side stops before the other', resize('w'), 9, 0, true, { xIn: 4.9, yIn: 1, wIn: 0.1, hIn: 2 }],
  ['a trim leaves the picture in place', crop('nw'), 1, 0.5, true, { xIn: 2, yIn: 1.5, wIn: 3, hIn: 1.5 }],
  ['a trim opens no further than the picture', crop('e'), 3, 0, true, { xIn: 1, yIn: 1, wIn: 4, hIn: 2 }],
  ['a trim leaves something', crop('w'), 9, 0, true, { xIn: 4.9, yIn: 1, wIn: 0.1, hIn: 2 }],
])('%s', (_, grip, dx, dy, keepsProportions, expected) => {
  expect(rounded(dragged(layer(), grip, dx, dy, keepsProportions))).toMatchObject(expected);
});

test('what was trimmed comes back where it was', () => {
  const trimmed = dragged(dragged(layer(), crop('nw'), 1, 0.5, true), crop('se'), -0.5, -0.5, true);
  // A hair inside the corner at (2, 1.5), so that a rounding error cannot fall into the pixel
  // before. One inch across and half an inch down are 300 and 150 pixels.
  expect(pixelAt(trimmed, 2.001, 1.501)).toEqual({ column: 300, row: 150 });
  expect(rounded(withoutCrop(trimmed))).toEqual(rounded(layer()));
});

test('a layer at the end of the pile stays there', () => {
  const pile = [layer(), layer({ id: 'b' }), layer({ id: 'c' })];
  // The very same list must come back, not an equal one: the layout compares by identity to avoid
  // an empty undo step.
  expect(stacked(pile, 'c', 1)).toBe(pile);
  expect(stacked(pile, 'a', -1)).toBe(pile);
  expect(stacked(pile, 'a', 1).map(({ id }) => id)).toEqual(['b', 'a', 'c']);
});
