import { describe, expect, test } from 'vitest';
import type { OrderProduct } from '#app/business/products/products.ts';
import type { VariationField, VariationSetups } from '#app/business/products/records.ts';
import { makeCatalogue } from './catalogue.ts';
import { candidatesOf, variationsOf, withCategory, withDetail, withVariant } from './line-variation.ts';
import { blankLine, type OrderEntryLine } from './order-line.ts';

const stickers = { id: 'stickers', name: 'Stickers' };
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
const material: VariationField = { ...size, id: 'material', builtIn: undefined, label: 'Material' };
const setups: VariationSetups = {
  categories: [{ ...stickers, configured: true, config: { code: 'ST', fields: [size, gsm, material] } }],
  productValues: { small: { material: 'Vinyl' }, middle: { material: 'Paper' } },
};
const catalogue = makeCatalogue(products, setups);

/** As a person types: every key begins from the line as it was before. */
function type(line: OrderEntryLine, field: VariationField, text: string): OrderEntryLine {
  let typed = line;
  for (let length = 1; length <= text.length; length++) {
    typed = withDetail(typed, line, field, text.slice(0, length), catalogue);
  }
  return typed;
}

const sticker = withCategory({ ...blankLine(1), quantity: 500 }, 'stickers', catalogue);

describe('the way to a product', () => {
  test('a category with several products waits for details, one with a single product has it', () => {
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
    const typed = type(type(sticker, gsm, '250'), size, '3x2.5');
    expect(typed).toMatchObject({ productId: 'middle', gsm: 250 });
    expect(withDetail(typed, typed, gsm, '', catalogue)).toMatchObject({ productId: 'middle', gsm: 300 });
  });

  test('the exact variant brings its own details, which go with it', () => {
    const small = withVariant(sticker, 'small', catalogue);
    expect(variationsOf(small, catalogue)).toEqual([
      { label: 'Size', value: '3x2' },
      { label: 'GSM', value: '90' },
      { label: 'Material', value: 'Vinyl' },
    ]);
    expect(type(small, size, '3x2.5').variationValues).toEqual({ material: 'Paper' });

    const typed = type(sticker, material, 'Foil');
    expect(withVariant(typed, 'small', catalogue).variationValues).toEqual({ material: 'Foil' });
  });
});

test('without setups every category asks for the four common details, and requires none', () => {
  const plain = makeCatalogue(products, undefined);
  expect(plain.categories.map(({ name }) => name)).toEqual(['Kits', 'Stickers']);
  expect(plain.categories[0]?.fields.map(({ label, required }) => [label, required])).toEqual([
    ['Size', false],
    ['GSM', false],
    ['Paper', false],
    ['Sides', false],
  ]);
});
