/*
 * Checks how a product draft becomes a request: which fields a category asks for, the first
 * problem reported, and the body that is sent. Both sample categories share the same fields and
 * differ in configured, so differing results come from that flag alone.
 */
import { describe, expect, test } from 'vitest';
import type { ProductCategory, VariationField } from '#app/business/products/records.ts';
import { checkProduct, EMPTY_PRODUCT_DRAFT, fieldsOf, NEW_CATEGORY, productBody, withCategory } from './new-product.ts';

const fields: VariationField[] = [
  { id: 'gsm', builtIn: 'gsm', label: 'GSM', required: false, inCode: true, options: [] },
  { id: 'paperType', builtIn: 'paperType', label: 'Paper', required: false, inCode: false, options: [] },
  { id: 'material', label: 'Material', required: true, inCode: true, options: ['Vinyl'] },
];
const categories: ProductCategory[] = [
  { id: 'stickers', name: 'Stickers', configured: true, config: { code: 'ST', fields } },
  { id: 'envelopes', name: 'Envelopes', configured: false, config: { code: 'EN', fields } },
];
/**
 * The blanks around the name show whether it is trimmed before it is sent.
 */
const draftOf = (categoryId: string) => ({ ...withCategory(EMPTY_PRODUCT_DRAFT, categoryId), name: ' Label ' });

test('what is compulsory depends on who set the category up', () => {
  const compulsory = (id: string) =>
    fieldsOf(id, categories)
      .filter(({ required }) => required)
      .map(({ label }) => label);
  expect(compulsory('stickers')).toEqual(['Material']);
  // GSM becomes compulsory because this category isn't configured. Size would too, but the sample
  // fields have none, and fieldsOf adds no field.
  expect(compulsory('envelopes')).toEqual(['GSM', 'Material']);
  expect(compulsory(NEW_CATEGORY)).toEqual(['Size', 'GSM']);
  expect(fieldsOf('', categories)).toEqual([]);
});

test('the first thing that is missing', () => {
  const check = (draft: typeof EMPTY_PRODUCT_DRAFT) => checkProduct(draft, fieldsOf(draft.categoryId, categories));
  expect(check(EMPTY_PRODUCT_DRAFT)).toBe('Pick a product category.');
  expect(check({ ...draftOf(NEW_CATEGORY), newCategoryName: ' ' })).toBe('Pick a product category.');
  expect(check({ ...draftOf('stickers'), name: ' ' })).toBe('Product name is required.');
  // Blanks alone count as missing, and the labels come in the order of the fields.
  expect(check({ ...draftOf('envelopes'), values: { material: ' ' } })).toBe('Required: GSM, Material');
  expect(check({ ...draftOf('stickers'), values: { material: 'Vinyl' } })).toBe('');
});

describe('what is sent', () => {
  test('a product of a category that exists', () => {
    // An empty sides falls back to SINGLE_SIDE, and the texts 90 and 18 become numbers.
    const draft = { ...draftOf('stickers'), values: { gsm: '90', material: ' Vinyl ', sides: '' }, gstRate: '18' };
    expect(productBody(draft, fields)).toEqual({
      sku: undefined,
      name: 'Label',
      categoryId: 'stickers',
      sizeInches: '',
      gsm: 90,
      paperType: '',
      sides: 'SINGLE_SIDE',
      printingType: 'DIGITAL',
      hsnCode: '',
      gstRatePct: 18,
      variationValues: { material: 'Vinyl' },
    });
  });

  test('a new category goes by its name', () => {
    // No gsm was given, and Number('') is 0.
    const body = productBody({ ...draftOf(NEW_CATEGORY), newCategoryName: ' Bags ' }, fieldsOf(NEW_CATEGORY, []));
    expect(body).toMatchObject({ categoryName: 'Bags', gsm: 0, variationValues: {} });
    // Needed because toMatchObject lets additional keys pass.
    expect(body).not.toHaveProperty('categoryId');
  });

  test('a code only when it was typed or belongs to the details as they are', () => {
    const draft = draftOf('stickers');
    // Shares the draft's own values object, since productBody compares the two by identity.
    const preview = { code: 'ST90', values: draft.values };
    const sku = (part: Partial<typeof draft>) => productBody({ ...draft, ...part }, fields).sku;
    expect(sku({ preview })).toBe('ST90');
    // Another values object makes the preview outdated, so its code is left out.
    expect(sku({ preview, values: { gsm: '130' } })).toBeUndefined();
    expect(sku({ preview, typedCode: ' OWN-1 ' })).toBe('OWN-1');
    // An emptied box isn't null, so the preview doesn't step in.
    expect(sku({ preview, typedCode: '' })).toBeUndefined();
  });
});
