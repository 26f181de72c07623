/*
 * Checks the plain functions behind the template editor: how new fields get labels and keys, which
 * kinds an occasion offers, how stored fields are repaired, and how large the canvas is drawn.
 */
import { describe, expect, it } from 'vitest';
import type { FlyerField, FlyerFieldType } from '#app/marketing/events/records.ts';
import { addFlyerField, canvasSize, kindsFor, readFlyerFields } from './flyer-fields.ts';

/**
 * Each field is added to those before it, as the buttons do, so that labels and keys depend on the
 * order of types.
 */
function fieldsOf(...types: FlyerFieldType[]): FlyerField[] {
  const fields: FlyerField[] = [];
  for (const type of types) fields.push(addFlyerField(fields, type));
  return fields;
}

describe('addFlyerField', () => {
  it('numbers labels by their place, and gives every field a key of its own', () => {
    const [first, ...rest] = fieldsOf('TEXT', 'TEXT', 'PHOTO', 'PHOTO');
    expect([first, ...rest].map((field) => `${field?.label} ${field?.key}`)).toEqual([
      'Field 1 field_1',
      'Field 2 field_2',
      'Photo 3 photo',
      'Photo 4 photo_2',
    ]);
    // One field remains, with the key field_2. The next label counts to 2 again, so its key needs
    // a further suffix.
    expect(addFlyerField(rest.slice(0, 1), 'TEXT')).toMatchObject({ label: 'Field 2', key: 'field_2_2' });
  });
});

it('offers fields about a client business only for wish cards', () => {
  expect(kindsFor('BIRTHDAY')).toHaveLength(4);
  expect(kindsFor('CLIENT_FESTIVAL')).toHaveLength(6);
});

it('reads a template whatever a field of it holds', () => {
  // The null is dropped, the unknown type becomes TEXT, the text "0.5" is read as a number, and
  // the unusable width falls back to 0.8.
  const odd: unknown = [null, { key: 'name', type: 'VIDEO', x: '0.5', w: {} }, { key: 'name', type: 'PHOTO' }];
  expect(readFlyerFields(odd as FlyerField[])).toMatchObject([
    { key: 'name', type: 'TEXT', x: 0.5, w: 0.8 },
    { key: 'name_2', type: 'PHOTO' },
  ]);
});

it.each([
  [343, { w: 800, h: 1000 }, { w: 343, h: 429 }],
  [900.5, { w: 1000, h: 500 }, { w: 480, h: 240 }],
  // Hidden, with a picture that doesn't tell its size.
  [0, { w: 0, h: 0 }, { w: 480, h: 600 }],
])('draws a flyer in %i px of %j as %j', (column, image, size) => {
  expect(canvasSize(column, image)).toEqual(size);
});
