/*
 * Checks how an order line's details lead to a product: which products stay, what the chosen one
 * fills in, what can still be picked and how a detail reads. The cases share three products and
 * two helpers, and lean on spellings that differ but compare as equal.
 */
import { describe, expect, test } from 'vitest';
import {
  type CustomFieldFilter,
  customFieldOptions,
  lineFieldValue,
  narrowVariants,
  resolveVariation,
  type Variant,
  type VariationLine,
  variationOptions,
} from './variations.ts';

/**
 * "3*2" and "3x2" compare as the same size. The last product's gsm of 0 and its missing paper both
 * count as blank.
 */
const products: Variant[] = [
  { id: 'small', sizeInches: '3*2', gsm: 90, paperType: 'Art', sides: 'SINGLE_SIDE' },
  { id: 'heavy', sizeInches: '3x2', gsm: 130, paperType: 'Maplitho', sides: 'DOUBLE_SIDE' },
  { id: 'large', sizeInches: '10x12', gsm: 0, sides: 'SINGLE_SIDE' },
];
const productValues = { small: { material: 'Vinyl' }, heavy: { material: 'vinyl ' }, large: { material: 'Paper' } };

/**
 * Blank in every detail, so only what a case passes in narrows the products.
 */
const line = (details: Partial<VariationLine> = {}): VariationLine => ({
  productId: '',
  sizeInches: '',
  gsm: 0,
  paperType: '',
  sides: '',
  ...details,
});
const material = (value: string, except?: string): CustomFieldFilter => ({
  values: { material: value },
  productValues,
  except,
});

describe('narrowing', () => {
  // Each row gives a name, the line's details, the own-field filter, the ids that stay and the
  // built-in details that took effect. Own fields narrow too, but are never listed in `applied`.
  // Order matters: gsm 130 leaves only "heavy", so "art", which only "small" has, then matches
  // nothing and is ignored.
  test.each<[string, Partial<VariationLine>, CustomFieldFilter | undefined, string[], string[]]>([
    ['nothing chosen keeps all', {}, undefined, ['small', 'heavy', 'large'], []],
    ['a size in another spelling', { sizeInches: ' 3 × 2' }, undefined, ['small', 'heavy'], ['sizeInches']],
    ['a size that no product has is ignored', { sizeInches: '4x4', gsm: 90 }, undefined, ['small'], ['gsm']],
    ['a detail of other products only', { gsm: 130, paperType: 'art' }, undefined, ['heavy'], ['gsm']],
    ['paper in another case', { paperType: ' maplitho ' }, undefined, ['heavy'], ['paperType']],
    ['an own field', {}, material(' VINYL'), ['small', 'heavy'], []],
    ['an own field that no product has', {}, material('Foil'), ['small', 'heavy', 'large'], []],
    ['a blank own field', {}, material('  '), ['small', 'heavy', 'large'], []],
    ['an own field left out', {}, material('Paper', 'material'), ['small', 'heavy', 'large'], []],
  ])('%s', (_, details, custom, ids, applied) => {
    const narrowed = narrowVariants(products, line(details), undefined, custom);
    expect(narrowed.candidates.map(({ id }) => id)).toEqual(ids);
    expect([...narrowed.applied]).toEqual(applied);
  });
});

describe('resolving', () => {
  test('the only product that fits fills what the line leaves open, and keeps what was typed', () => {
    // Size and gsm leave only "small". No product has "Foil", so its "Art" replaces it, while the
    // size keeps its typed spelling and `quantity` passes through.
    const typed = { ...line({ sizeInches: '3 x 2', gsm: 90, paperType: 'Foil' }), quantity: 500 };
    expect(resolveVariation(typed, products)).toEqual({
      productId: 'small',
      sizeInches: '3 x 2',
      gsm: 90,
      paperType: 'Art',
      sides: 'SINGLE_SIDE',
      quantity: 500,
    });
    // The result is a new object; the line passed in stays as it was.
    expect(typed.productId).toBe('');
  });

  test('of several products the line keeps its own while that fits', () => {
    // Both "small" and "heavy" have this size, so the line's own id decides.
    const kept = resolveVariation(line({ productId: 'heavy', sizeInches: '3x2' }), products);
    expect(kept).toMatchObject({ productId: 'heavy', gsm: 130, paperType: 'Maplitho', sides: 'DOUBLE_SIDE' });

    // "large" drops out by size and two others remain, so the id is cleared and nothing is filled
    // in.
    const lost = line({ productId: 'large', sizeInches: '3x2' });
    expect(resolveVariation(lost, products)).toEqual({ ...lost, productId: '' });
  });

  test('an own field decides between products', () => {
    expect(resolveVariation(line(), products, material('paper'))).toMatchObject({
      productId: 'large',
      sizeInches: '10x12',
      paperType: '',
    });
  });

  test('a category without products leaves the line without one', () => {
    expect(resolveVariation(line({ productId: 'small' }), [])).toEqual(line());
  });
});

describe('choices', () => {
  test('one spelling of each size, in the order of their numbers', () => {
    // Two products share "10x12", which must come out once. Numeric order puts 3 before 10, where
    // plain text order would not. The line's own size doesn't narrow the sizes offered.
    const sizes = [{ ...products[2], id: 'first' } as Variant, ...products];
    expect(variationOptions(sizes, line({ sizeInches: '10x12' }), 'sizeInches')).toEqual(['3*2', '10x12']);
  });

  test('the other details narrow them', () => {
    expect(variationOptions(products, line(), 'gsm')).toEqual(['90', '130']);
    // Only "large" has this size, and its gsm of 0 is blank, so there is nothing to offer.
    expect(variationOptions(products, line({ sizeInches: '10x12' }), 'gsm')).toEqual([]);
    expect(variationOptions(products, line(), 'sides')).toEqual(['DOUBLE_SIDE', 'SINGLE_SIDE']);
    // The field being chosen is left out of the narrowing, so "Paper" is still offered beside
    // "Vinyl". "vinyl " is dropped as a repeat of the spelling met first.
    expect(customFieldOptions(products, line(), 'material', material('Vinyl'))).toEqual(['Paper', 'Vinyl']);
    expect(customFieldOptions(products, line({ gsm: 90 }), 'material', material('Paper'))).toEqual(['Vinyl']);
  });
});

test('the text of a detail on a line', () => {
  const chosen = line({ sizeInches: ' 3*2 ', gsm: 90, paperType: ' Art', sides: 'DOUBLE_SIDE' });
  const texts = (of: VariationLine) =>
    (['sizeInches', 'gsm', 'paperType', 'sides'] as const).map((builtIn) =>
      lineFieldValue({ id: builtIn, builtIn }, of, {}),
    );
  expect(texts(chosen)).toEqual(['3*2', '90', 'Art', 'Double']);
  // A gsm of 0 reads as an empty text, not as "0".
  expect(texts(line())).toEqual(['', '', '', '']);
  expect(texts(line({ sides: 'FOUR_SIDES' }))[3]).toBe('FOUR_SIDES');
  expect(lineFieldValue({ id: 'material' }, chosen, { material: ' Vinyl ' })).toBe('Vinyl');
  expect(lineFieldValue({ id: 'shape' }, chosen, {})).toBe('');
});
