/*
 * Checks the editor's geometry and key functions on plain objects, without drawing a page. Tables
 * of cases cover key making, dragging and bringing inside; the last test plays through two people
 * adding a field to one template.
 */
import { describe, expect, it } from 'vitest';
import { bringInside, dragBox, fieldKeyFrom, type PlacedField, withFreeKeys } from './boxes.ts';

describe('fieldKeyFrom', () => {
  // A number in the text belongs to the key, so a taken "field_2" gets a second number behind it.
  // Text without any Latin letter or digit shrinks to one underscore, which is trimmed away and
  // leaves "field".
  it.each([
    ['Client Name!', [], 'client_name'],
    ['Photo', ['photo'], 'photo_2'],
    ['Field 2', ['field_1', 'field_2'], 'field_2_2'],
    ['field 3', ['field_3', 'field_3_2'], 'field_3_3'],
    [' _ ', ['field'], 'field_2'],
    ['नाम', [], 'field'],
  ])('makes of %j beside %j the key %s', (text, taken, key) => {
    expect(fieldKeyFrom(text, taken)).toBe(key);
  });
});

describe('dragBox', () => {
  const start = { x: 0.5, y: 0.5, w: 0.2, h: 0.1 };
  // In this area a field 0.2 wide can move to x 0.8 at most, and one starting at 0.5 can grow to
  // 0.5.
  const limits = { area: { w: 1, h: 1 }, smallest: { w: 0.03, h: 0.02 } };

  it.each([
    ['moves past the right and upper edge', 'move', [0.9, -0.9], { x: 0.8, y: 0, w: 0.2, h: 0.1 }],
    ['grows past the right and lower edge', 'resize', [0.9, 0.9], { x: 0.5, y: 0.5, w: 0.5, h: 0.5 }],
    ['shrinks to nothing', 'resize', [-0.9, -0.9], { x: 0.5, y: 0.5, w: 0.03, h: 0.02 }],
  ] as const)('%s', (_, grip, by, expected) => {
    expect(dragBox(start, grip, by, limits)).toEqual(expected);
  });

  it('holds a field larger than its area at the upper left', () => {
    // The room left is 1 - 2 = -1, and the outer bound of 0 wins over it.
    expect(dragBox({ ...start, w: 2 }, 'move', [0.1, 0], limits).x).toBe(0);
  });
});

it.each([
  ['moves a field that reaches over the edge', { x: 8, y: 1, w: 3, h: 1 }, { x: 3, y: 1, w: 3, h: 1 }],
  ['cuts down one that is larger than the area', { x: 2, y: 2, w: 9, h: 5 }, { x: 0, y: 0, w: 6, h: 4 }],
  ['leaves one that lies inside', { x: 1, y: 1, w: 2, h: 1 }, { x: 1, y: 1, w: 2, h: 1 }],
])('bringInside %s', (_, box, expected) => {
  expect(bringInside(box, { w: 6, h: 4 })).toEqual(expected);
});

it('gives an added field another key once a colleague has taken its own, and no field twice', () => {
  const field = (key: string, x = 0): PlacedField => ({ key, label: key, x, y: 0, w: 1, h: 1 });
  const keys = (edited: PlacedField[], latest: PlacedField[]) =>
    withFreeKeys(edited, [field('name')], latest).map(({ key }) => key);
  // "name" was there before the edit, so it keeps its key though x differs. "field_2" is new: it
  // gives way to a different field, but not to an identical one.
  const own = [field('name', 2), field('field_2')];
  expect(keys(own, [field('name'), field('field_2', 5)])).toEqual(['name', 'field_2_2']);
  expect(keys(own, [field('name'), field('field_2')])).toEqual(['name', 'field_2']);
});
