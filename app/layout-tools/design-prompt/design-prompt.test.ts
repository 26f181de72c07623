/*
 * Checks the finished prompt text for business data that is partly empty, for choices that are
 * missing or deleted, and for typed spaces that have to survive. Most cases go through `promptOf`,
 * which selects and builds as the page does. The last test covers the check of stored lists.
 */
import { expect, test } from 'vitest';
import { buildDesignPrompt, selectProduct } from './design-prompt.ts';
import {
  type BusinessData,
  DEFAULT_PROMPT_DETAILS,
  DEFAULT_PROMPT_PRODUCTS,
  DEFAULT_PROMPT_SIZES,
  readStoredList,
  SAMPLE_BUSINESS_DATA,
} from './records.ts';

const LISTS = { products: DEFAULT_PROMPT_PRODUCTS, sizes: DEFAULT_PROMPT_SIZES };

const EMPTY: BusinessData = {
  header: '',
  subheader: '',
  mobiles: [],
  addresses: [],
  bulletHeading: '',
  bullets: [],
  body: '',
  backsideHeading: '',
  backsideBullets: [],
  extraFields: [],
};

/**
 * Starts from empty business data and the default details, so a case names just what it is about.
 * The merged details serve both the selection and the text.
 */
function promptOf(business: Partial<BusinessData> = {}, details: Partial<typeof DEFAULT_PROMPT_DETAILS> = {}): string {
  const all = { ...DEFAULT_PROMPT_DETAILS, ...details };
  return buildDesignPrompt(selectProduct(LISTS, all), { ...EMPTY, ...business }, all);
}

/** The lines between the heading of the business data and the template style. */
function businessPart(prompt: string): string {
  // The 9 is the length of 'exactly:\n', so the cut starts right after the heading's line break.
  return prompt.slice(prompt.indexOf('exactly:\n') + 9, prompt.indexOf('Template style: '));
}

// Even without business data two line breaks remain: one ends the empty business line, the other
// the blank line before the template style.
test.each([
  ['nothing', {}, '\n\n'],
  ['an extra field without a label', { extraFields: [{ id: 'a', label: '', value: '5' }] }, 'Extra: 5\n\n'],
  ['an extra field without anything', { extraFields: [{ id: 'a', label: '', value: '' }] }, '\n\n'],
  ['a list with an empty entry', { bulletHeading: 'Why us', bullets: [''] }, 'Why us: \n\n'],
  [
    'lists with some entries',
    { mobiles: ['98000 12345', '', '98000 54321'], addresses: ['Main Road', 'Pune'] },
    '98000 12345 / 98000 54321\nMain Road, Pune\n\n',
  ],
])('of the business data the prompt takes what is there: %s', (_, business, expected) => {
  expect(businessPart(promptOf(business))).toBe(expected);
});

test('business texts stand in the prompt as they were typed', () => {
  expect(businessPart(promptOf(SAMPLE_BUSINESS_DATA))).toContain(`${SAMPLE_BUSINESS_DATA.header}\n`);
  // Outer and double spaces have to stay. Trimming the header would break this.
  expect(businessPart(promptOf({ header: ' दो  शब्द ' }))).toBe(' दो  शब्द \n\n');
});

test.each([
  [{ productId: 'sticker', sizeId: '' }, ['Product: Sticker Label', 'Final size: Not selected', 'Size notes: None']],
  [{ productId: 'deleted', sizeId: 'deleted' }, ['Product: Center Pasting Envelope', 'Final size: 8.5 x 6.5 inches']],
  [{ businessField: 'Other', customField: '  ' }, ['Field/industry: Not provided']],
  [
    { colorCombination: 'Custom', customColors: '' },
    ['Color combination: Designer should choose suitable print-safe colors'],
  ],
])('what is not chosen is said: %j', (details, lines) => {
  // Whole lines are compared, in whatever order; other lines of the prompt don't matter.
  expect(promptOf({}, details).split('\n')).toEqual(expect.arrayContaining(lines));
});

test.each([null, 'text', {}, [null], [{ id: 'a', name: 'Box' }]])(
  'a stored list that is none gives way to the defaults: %j',
  (stored) => {
    // `toBe` asks for the very same array, not an equal copy.
    expect(readStoredList(stored, DEFAULT_PROMPT_PRODUCTS)).toBe(DEFAULT_PROMPT_PRODUCTS);
  },
);
