/*
 * Pins the wording that reaches the customer: one whole quotation, the details paragraph product
 * by product, the size labels and the clean-up of older texts. Requests come from the first form
 * through quoteRequest, so that form's defaults show up in the expected lines. The clock is frozen
 * before each test because buildQuotationText stamps the current date. Texts are compared exactly,
 * so a changed space, sign or line order fails here.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { QuoteResult, StickerQuote } from '#app/catalog/rate-calculator/records.ts';
import { FIRST_QUOTE_FORM, withProduct } from '#app/catalog/rate-calculator/reverse/quote-form.ts';
import { quoteRequest } from '#app/catalog/rate-calculator/reverse/quote-request.ts';
import { buildQuotationText, cleanQuotationText, finalSizeLabel, type QuoteParams } from './quotation-text.ts';

// 20:00 UTC is 01:30 on 7 March at India's offset of five and a half hours, hence the 07 Mar 2026
// expected below. A date taken in UTC would read 06 Mar.
beforeEach(() => {
  // Late in the evening by the world's clock it is already the next day in India.
  vi.useFakeTimers({ now: new Date('2026-03-06T20:00:00Z') });
});
afterEach(() => {
  // Hands the real clock back, so that the frozen time doesn't leak into whatever runs next.
  vi.useRealTimers();
});

test('pads read as the customer gets them', () => {
  // This request names no customer and no job, so the expected text has neither line, and no gap
  // in their place.
  const inputParams = quoteRequest(FIRST_QUOTE_FORM);
  const result = { total: 12345.6, perPiece: 246.912 };
  expect(buildQuotationText('QT-7', { inputParams, result, product: 'pads', qty: 50 })).toBe(`Quotation No: QT-7
Date: 07 Mar 2026
Product: pads
Quantity: 50

Product Details:
Pages per Pad / Book: 100
Final Size: A4 (8.27×11.69")
Paper: 100 GSM Maplitho
Printing Colors: 4 colors
Printing Side: Single Side
Lamination: None

Total Quote: ₹12,345.60
Per Piece: ₹246.91

Notes:
- Shipping Charges Extra`);
});

/**
 * The die width of 8.25 lies exactly halfway, and toFixed(1) takes it up to 8.3. The height of 3
 * shows that the decimal is written even when it is 0.
 */
const sticker = {
  area: 6,
  columns: 8,
  rows: 3,
  stickersPerSheet: 24,
  sheetsNeeded: 1250,
  halfCutPct: 10,
  dieW: 8.25,
  dieH: 3,
} as StickerQuote;

test.each<[product: string, changes: QuoteParams, result: Partial<QuoteResult>, details: string[]]>([
  [
    'sticker',
    {},
    { sticker },
    [
      'Sticker Size: 2 x 3 inch',
      'Sticker Type: Plain',
      'Half Cutting: No',
      'Die Cutting: No',
      'Area: 6.00 sq inch each',
      'Sheet Layout: 8 x 3 = 24 stickers per sheet',
      'Sheets Required: 1,250 sheets',
    ],
  ],
  [
    'sticker',
    { halfCut: true, dieCutting: true, stickerType: 'nontearable' },
    { sticker },
    [
      'Sticker Size: 2 x 3 inch',
      'Sticker Type: Non Tearable',
      'Half Cutting: Yes (10%)',
      'Die Cutting: Yes (die 8.3x3.0 in)',
      'Area: 6.00 sq inch each',
      'Sheet Layout: 8 x 3 = 24 stickers per sheet',
      'Sheets Required: 1,250 sheets',
    ],
  ],
  [
    'ppfile',
    { pocketSides: 2, sides: 'double' },
    {},
    ['Micron: 300', 'Printing Side: Double Side', 'Creasing: Single Creasing', 'Clip: Yes', 'Pocket: 2 side'],
  ],
  ['handlebag', {}, {}, ['Bag Size: 12×15"', 'Gazzette: No', 'GSM: 80', 'Printing: Single Color']],
  [
    'handlebag',
    { handleBagGusset: 4, handleBagWallGsm: 90, handleBagPrintMode: 'multicolor' },
    {},
    ['Bag Size: 12×15"', 'Gazzette: 4"', 'GSM: 80', 'Wall GSM: 90', 'Printing: Multicolor'],
  ],
  [
    'nonwovenbag',
    { nonWovenPlateMode: '2' },
    {},
    ['Bag Size: 12×15"', 'Printing: Single Color', 'Plate Design: Both sides different design (2 Plates)'],
  ],
  ['diagnosticbag', { bagSize: 'big' }, {}, ['Bag Type: Big CT Scan Bag (16x21 inch)']],
  ['dotmatrixbill', { carbonCopy: true }, {}, ['Size: 4×6"', 'GSM: 70', 'Carbon Copy: Yes']],
  ['pen', {}, {}, ['Pen Number: PEN1']],
  [
    'file',
    { clip: false, lam: 'matt-double', colors: 1 },
    {},
    [
      'File Clip: No',
      'Pocket: No',
      'Final Size: 12×18"',
      'Paper: 100 GSM Maplitho',
      'Printing Colors: 1 color',
      'Printing Side: Single Side',
      'Lamination: Matt Double',
    ],
  ],
  ['calendar', {}, {}, []],
])('the details of %s %o', (product, changes, result, details) => {
  // The changes go over the finished request, not into the form, so they reach the text just as
  // the table has them, without passing through quoteRequest.
  const inputParams = { ...quoteRequest(withProduct(FIRST_QUOTE_FORM, product)), ...changes };
  const text = buildQuotationText('1', { inputParams, result: { total: 1, ...result }, product, qty: 1000 });
  // Paragraphs are parted by a blank line: index 0 holds number, date and quantity, index 1 the
  // details. The calendar row has no calendar in its result, so only the heading remains there.
  expect(text.split('\n\n')[1]).toBe(['Product Details:', ...details].join('\n'));
});

// Fixed and listed sizes read by their label, a plain A size gains its inches, and an empty size
// stays empty.
test.each([
  ['pamphlet', '1/3A4', '1/3 A4 (DL size)'],
  ['letterhead', 'A5', 'A5 (5.83×8.27")'],
  ['envelope', 'env9x12', '9×12" Catalog'],
  ['visiting', 'visiting', '3.5×2"'],
  ['keychain', 'A6', 'A6 (4.13×5.83")'],
  ['pads', '', ''],
])('the final size of %s in "%s" reads %s', (product, size, label) => {
  expect(finalSizeLabel(product, size)).toBe(label);
});

const NOTE = 'Notes:\n- Shipping Charges Extra';

test.each([
  [
    'inner figures and old notes',
    'Product: pads\r\n parent sheet: 18×23"\r\nPricing Multiplier: 2\r\n\r\nnotes: \r\n- Call us',
    `Product: pads\n\n${NOTE}`,
  ],
  [
    'loose notes without a heading',
    'Total: 5\n-  Final amount includes margin and GST as calculated\n- Artwork/design, delivery or special finishing can be confirmed separately if applicable.',
    `Total: 5\n\n${NOTE}`,
  ],
  [
    'a note that only begins like an old one',
    '- Final amount includes margin and GST as calculated today',
    `- Final amount includes margin and GST as calculated today\n\n${NOTE}`,
  ],
  ['many empty lines', '\n\nA\n\n\n\n\nB\n', `A\n\nB\n\n${NOTE}`],
  ['nothing', '', NOTE],
])('the clean-up of %s, once and twice', (_, text, cleaned) => {
  expect(cleanQuotationText(text)).toBe(cleaned);
  // A cleaned text already ends in the standard note, so the second pass has to cut that note and
  // put it back without doubling it or widening the gap before it.
  expect(cleanQuotationText(cleaned)).toBe(cleaned);
});
