/*
 * Checks how a line finds its product from a category and typed details, and what happens to the
 * details when the product changes. The tests share one small catalogue and start mostly from an
 * empty sticker line. Each step returns a new line, so a test can branch off from an earlier one
 * without disturbing it. Typing is played key by key, since half-typed text may match a product
 * too.
 */
import { describe, expect, test } from 'vitest';
import type { OrderProduct } from '#app/business/products/products.ts';
import type { VariationField, VariationSetups } from '#app/business/products/records.ts';
import { makeCatalogue } from './catalogue.ts';
import {
  candidatesOf,
  productOptions,
  VARIANT,
  variationsOf,
  withCategory,
  withDetail,
  withVariant,
} from './line-variation.ts';
import { blankLine, type OrderEntryLine } from './order-line.ts';

const stickers = { id: 'stickers', name: 'Stickers' };
/**
 * Gives a sticker with blank details, so each product below states only what sets it apart.
 */
const product = (id: string, details: Partial<OrderProduct>): OrderProduct => ({
  id,
  sku: id.toUpperCase(),
  name: id,
  category: stickers,
  sizeInches: '',
  gsm: 0,
  paperType: '',
  sides: 'SINGLE_SIDE',
  ...details,
});
/**
 * The values overlap on purpose of the tests: "3x2" is the beginning of "3x2.5", small and large
 * share GSM 90, and middle and large share Matt. Kit is alone in its category.
 */
const products = [
  product('small', { sizeInches: '3x2', gsm: 90, paperType: 'Art' }),
  product('middle', { sizeInches: '3x2.5', gsm: 300, paperType: 'Matt', sides: 'DOUBLE_SIDE' }),
  product('large', { sizeInches: '9x9', gsm: 90, paperType: 'Matt' }),
  product('kit', { category: { id: 'kits', name: 'Kits' }, sizeInches: '9x12' }),
];
const size: VariationField = {
  id: 'sizeInches',
  builtIn: 'sizeInches',
  label: 'Size',
  required: true,
  inCode: true,
  options: [],
};
const gsm: VariationField = { ...size, id: 'gsm', builtIn: 'gsm', label: 'GSM' };
/**
 * Without builtIn this is a detail of the business's own, whose values come from productValues and
 * not from the product.
 */
const material: VariationField = { ...size, id: 'material', builtIn: undefined, label: 'Material' };
/**
 * Large has no material and Kits no setup, so Kits falls back to the default fields.
 */
const setups: VariationSetups = {
  categories: [{ ...stickers, configured: true, config: { code: 'ST', fields: [size, gsm, material] } }],
  productValues: { small: { material: 'Vinyl' }, middle: { material: 'Paper' } },
};
const catalogue = makeCatalogue(products, setups);

/** As a person types: key by key. */
function type(line: OrderEntryLine, field: VariationField, text: string): OrderEntryLine {
  // "3x2.5" passes through "3", "3x", "3x2" and "3x2.", and so meets small before middle. Empty
  // text would run no step, which is why clearing a box calls withDetail directly.
  let typed = line;
  for (let length = 1; length <= text.length; length++) {
    typed = withDetail(typed, field, text.slice(0, length), catalogue);
  }
  return typed;
}

const materialOf = (line: OrderEntryLine) =>
  variationsOf(line, catalogue).find(({ label }) => label === 'Material')?.value;

const sticker = withCategory({ ...blankLine(1), quantity: 500 }, 'stickers', catalogue);

describe('the way to a product', () => {
  test('a category with several products waits for details, one with a single product has it', () => {
    // Sides is empty too, as no product has supplied it yet; the quantity has nothing to do with
    // the category and stays.
    expect(sticker).toMatchObject({ productId: '', sides: '', quantity: 500 });
    expect(candidatesOf(sticker, catalogue)).toHaveLength(3);
    expect(withCategory(sticker, 'kits', catalogue)).toMatchObject({ productId: 'kit', sizeInches: '9x12' });
  });

  test('a product that is passed while typing leaves nothing behind', () => {
    expect(type(sticker, size, '3x2')).toMatchObject({ productId: 'small', gsm: 90, paperType: 'Art' });
    const middle = { productId: 'middle', sizeInches: '3x2.5', gsm: 300, paperType: 'Matt', sides: 'DOUBLE_SIDE' };
    expect(type(sticker, size, '3x2.5')).toMatchObject(middle);
    // Also when the line had a product before.
    expect(type(type(sticker, size, '3x2'), size, '3x2.5')).toMatchObject(middle);
  });

  test('a GSM that someone typed stays, also when no product has it', () => {
    // Middle has GSM 300, yet the typed 250 stands. Clearing it gives the box back to the product,
    // which fills in 300.
    const typed = type(type(sticker, gsm, '250'), size, '3x2.5');
    expect(typed).toMatchObject({ productId: 'middle', gsm: 250 });
    expect(withDetail(typed, gsm, '', catalogue)).toMatchObject({ productId: 'middle', gsm: 300 });
  });

  test('the exact variant brings its own details, which go with it', () => {
    const small = withVariant(sticker, 'small', catalogue);
    expect(variationsOf(small, catalogue)).toEqual([
      { label: 'Size', value: '3x2' },
      { label: 'GSM', value: '90' },
      { label: 'Material', value: 'Vinyl' },
    ]);
    // Vinyl came with small, so it leaves with small, and middle's Paper takes its place.
    expect(materialOf(type(small, size, '3x2.5'))).toBe('Paper');
    // One that no product has is the customer's own wish, and stays.
    expect(materialOf(withVariant(type(sticker, material, 'Foil'), 'small', catalogue))).toBe('Foil');
    // It can be chosen again, and taken back.
    expect(candidatesOf(small, catalogue)).toHaveLength(3);
    // Taking the variant back also clears the size and GSM that it had filled in.
    expect(withVariant(small, '', catalogue)).toMatchObject({ productId: '', sizeInches: '', gsm: 0 });
  });

  test('what someone chose last leads, never what the found product filled in', () => {
    // Only the material was typed; the size 3x2 came from small. So the sizes are narrowed to
    // those of Vinyl, while the materials are not narrowed by that size and Paper stays within
    // reach.
    const vinyl = type(sticker, material, 'Vinyl');
    expect(vinyl).toMatchObject({ productId: 'small', sizeInches: '3x2' });
    expect(productOptions(size, vinyl, catalogue)).toEqual(['3x2']);
    expect(productOptions(material, vinyl, catalogue)).toEqual(['Paper', 'Vinyl']);
    const paper = withDetail(vinyl, material, 'Paper', catalogue);
    expect(paper).toMatchObject({ productId: 'middle', sizeInches: '3x2.5', gsm: 300 });

    // The size leads now, and the line doesn't read "Paper" beside a vinyl sticker.
    const resized = type(paper, size, '3x2');
    // Typing the size last makes it outrank Paper: small fits 3x2, and its Vinyl replaces the
    // earlier choice.
    expect(resized).toMatchObject({ productId: 'small', gsm: 90 });
    expect(materialOf(resized)).toBe('Vinyl');
  });

  test('a product that was only met on the way to another size is not taken', () => {
    // Small fits at "3x2" and is dropped at "3x2.", along with the GSM of 90 it had brought.
    expect(type(sticker, size, '3x2.7')).toMatchObject({ productId: '', sizeInches: '3x2.7', gsm: 0 });
    // Large was picked by hand, not met while typing, so it stays although no product has the size
    // 8x8.
    expect(type(withVariant(sticker, 'large', catalogue), size, '8x8')).toMatchObject({ productId: 'large', gsm: 90 });
  });

  test('a line that began with its product keeps what was written for it', () => {
    // The size 3x2.1 belongs to no product. VARIANT is what keeps the line on small, both as it
    // stands and after its GSM is changed to 120.
    const details = { productId: 'small', sizeInches: '3x2.1', gsm: 90, typedDetails: [VARIANT] };
    const fromEstimate: OrderEntryLine = { ...blankLine(1), ...details };
    expect(materialOf(fromEstimate)).toBe('Vinyl');
    const thicker = withDetail(fromEstimate, gsm, '120', catalogue);
    expect(thicker).toMatchObject({ productId: 'small', sizeInches: '3x2.1', gsm: 120 });
  });
});

test('without setups every category asks for the four common details, and requires none', () => {
  // Undefined is also what the catalogue gets when the setups couldn't be loaded, so ordering has
  // to work without them. The expected names also check the sorting: Kits comes first, though its
  // product is last in the list.
  const plain = makeCatalogue(products, undefined);
  expect(plain.categories.map(({ name }) => name)).toEqual(['Kits', 'Stickers']);
  expect(plain.categories[0]?.fields.map(({ label, required }) => [label, required])).toEqual([
    ['Size', false],
    ['GSM', false],
    ['Paper', false],
    ['Sides', false],
  ]);
});
