/*
 * Checks how filters become the text of a request and how suggestions for a product detail are
 * gathered. The table lays a few fields over `NO_FILTERS` and compares the whole query; the other
 * two tests work with the details of a category. Only plain functions are called, on data made up
 * here.
 */
import { expect, test } from 'vitest';
import type { Product, ProductCategory, VariationField } from '#app/business/products/records.ts';
import { NO_FILTERS, type OrderFilters, orderQuery, variationQuery } from './order-filters.ts';
import { variationSuggestions } from './variation-suggestions.ts';

const field = (label: string, details: Partial<VariationField> = {}): VariationField => ({
  id: label,
  label,
  required: false,
  inCode: false,
  options: [],
  ...details,
});
const stickers: ProductCategory = {
  id: 'stickers',
  name: 'Stickers',
  configured: true,
  config: { code: 'ST', fields: [field('Size', { builtIn: 'sizeInches' }), field('Shape'), field('Material')] },
};

test.each<[what: string, filters: Partial<OrderFilters>, sent: string]>([
  ['nothing', { search: '  ', marginThreshold: '20' }, ''],
  ['a customer', { search: ' Patel & Sons ' }, '&search=Patel+%26+Sons'],
  [
    'all at once',
    { agentId: 'user-3', testOnly: true, parcelsOnly: true, categoryId: 'stickers' },
    '&salesAgentId=user-3&isTest=true&isParcelBooking=true&categoryId=stickers',
  ],
  ['a margin', { marginMode: 'below', marginThreshold: '17.5' }, '&marginMode=below&marginThreshold=17.5'],
  ['a margin without its figure', { marginMode: 'below', marginThreshold: '' }, ''],
])('the query for %s', (_, filters, sent) => {
  // The limit and the status are always sent, so each row names only what follows them. The first
  // row also shows that a threshold without a mode is left out.
  expect(orderQuery({ ...NO_FILTERS, ...filters }, '')).toBe(`limit=25&status=ALL${sent}`);
});

test('details are sent in the order of their category, and only with it', () => {
  // Size stands last here but comes out first, as the category's fields set the order. The blank
  // Shape and the unknown id drop out, and "Vinyl " is trimmed.
  const variations = variationQuery(stickers, { Material: 'Vinyl ', Shape: '  ', Size: '3*2', 'of another': 'x' });
  expect(JSON.parse(variations)).toEqual([
    { label: 'Size', value: '3*2', builtIn: 'sizeInches' },
    { label: 'Material', value: 'Vinyl' },
  ]);
  expect(variationQuery(stickers, { Shape: ' ' })).toBe('');
  expect(orderQuery(NO_FILTERS, variations)).not.toContain('variations');
  const query = new URLSearchParams(orderQuery({ ...NO_FILTERS, categoryId: 'stickers' }, variations));
  expect(query.get('variations')).toBe(variations);
});

test('suggestions are the choices of a detail and what its products have', () => {
  const products = [
    { id: 'a', category: { id: 'stickers' }, sizeInches: '10x12', gsm: 130, sides: 'DOUBLE_SIDE' },
    { id: 'b', category: { id: 'stickers' }, sizeInches: '3*2', gsm: 90, sides: 'SINGLE_SIDE' },
    { id: 'c', category: { id: 'stickers' }, sizeInches: '', gsm: 0, sides: 'SINGLE_SIDE' },
    { id: 'd', category: { id: 'cards' }, sizeInches: '1x1', gsm: 300, sides: 'SINGLE_SIDE' },
  ] as Product[];
  const suggest = (details: Partial<VariationField>) =>
    variationSuggestions(field('Detail', details), 'stickers', products, {
      a: { Detail: 'Round' },
      d: { Detail: 'Oval' },
    });
  // The field's own options lead, then product a adds 10x12. 3*2 stands once though b has it too,
  // c's empty size is skipped, and d is of another category.
  expect(suggest({ builtIn: 'sizeInches', options: ['3*2', '4x4'] })).toEqual(['3*2', '4x4', '10x12']);
  // Sorted as numbers: as texts, 130 would come before 90. The 0 of c is left out.
  expect(suggest({ builtIn: 'gsm' })).toEqual(['90', '130']);
  expect(suggest({ builtIn: 'sides' })).toEqual(['Double', 'Single']);
  // Without `builtIn` the texts come from the last argument, by product id and label.
  expect(suggest({})).toEqual(['Round']);
});
