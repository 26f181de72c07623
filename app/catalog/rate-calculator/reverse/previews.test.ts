/*
 * Pins down the figures that the previews give, from paper sheets and stickers to products with
 * fixed rates, and the warning for handle bags. Each form is the first quote form with a few
 * changes, so the expected numbers rest on its defaults too: a changed default can fail a test
 * here. The fixed-rate products share one small rate list and are also run without any rates.
 */
import { expect, test } from 'vitest';
import type { MasterRates } from '#app/catalog/rate-calculator/records.ts';
import {
  diagnosticBagPreview,
  dotMatrixPreview,
  nonWovenPreview,
  numberedPreview,
  ppFilePreview,
  quantityTier,
} from './fixed-rate-preview.ts';
import { handleBagWarning } from './handle-bag.ts';
import { FIRST_QUOTE_FORM, type QuoteForm } from './quote-form.ts';
import { sheetPreview } from './sheet-preview.ts';
import { clubbingPreview, inHousePreview } from './sticker-preview.ts';

const form = (changes: Partial<QuoteForm>): QuoteForm => ({ ...FIRST_QUOTE_FORM, ...changes });

test('pads take press sheets, which weigh something while their paper tells its GSM', () => {
  // 5000 pieces at 4 to a sheet make 1250 sheets.
  expect(sheetPreview(FIRST_QUOTE_FORM)).toMatchObject({ pieces: 5000, cuts: 4, sheets: 1250 });
  const thousandSheets = form({ product: 'letterhead', quantity: 4000 });
  expect(sheetPreview(thousandSheets).weightKg).toBeCloseTo(26.71, 2);
  // The key `ivory` has no GSM in it, unlike `bond70`. An unknown weight is null rather than 0,
  // and so is that of an empty order.
  expect(sheetPreview({ ...thousandSheets, paper: 'ivory' }).weightKg).toBeNull();
  expect(sheetPreview({ ...thousandSheets, quantity: 0 }).weightKg).toBeNull();
});

// `sheet` is columns, rows and whether the sticker is turned; swapping the sides of a 2 × 3
// sticker keeps the 5 × 5 grid and flips the turn. In `die`, each side is that of the block plus 2
// inches: five columns and two rows of 1 × 1 give 7 × 4.
test.each([
  { size: [2, 3], sheet: [5, 5, false], block: [1, 1], die: [4, 5] },
  { size: [3, 2], sheet: [5, 5, true], block: [1, 1], die: [5, 4] },
  { size: [1, 1], sheet: [11, 17, false], block: [5, 2], die: [7, 4] },
  { size: [2, 2], sheet: [5, 8, false], block: [3, 1], die: [8, 4] },
  { size: [0.5, 0.5], sheet: [23, 35, false], block: [10, 3], die: [7, 3.5] },
  { size: [12, 18], sheet: [0, 0, false], block: [1, 1], die: [14, 20] },
  // As binary fractions, 17.5 ÷ 0.07 is just below 250.
  { size: [5, 0.07], sheet: [2, 250, false], block: [1, 18], die: [7, 3.26] },
])(
  'stickers of $size inch on a sheet and in a block',
  ({ size: [stickerLength = 0, stickerWidth = 0], ...expected }) => {
    // 1000 is the smallest quantity for which these tests expect clubbing to be open; 999 is
    // refused further down.
    const job = form({ quantity: 1000, stickerLength, stickerWidth });
    const { columns, rows, isRotated } = inHousePreview(job);
    const clubbing = clubbingPreview(job);
    expect([columns, rows, isRotated]).toEqual(expected.sheet);
    expect([clubbing.columns, clubbing.rows]).toEqual(expected.block);
    // Sizes such as 18 × 0.07 + 2 aren't exact in binary, so the die is compared closely, not
    // strictly.
    expect(clubbing.die.width).toBeCloseTo(expected.die[0] ?? 0);
    expect(clubbing.die.height).toBeCloseTo(expected.die[1] ?? 0);
    expect(clubbing.isOpen).toBe(true);
  },
);

test('stickers cost their sheets in house; blocks, die and one punching charge outside', () => {
  // A slab is a cost limit and its multiplier; `multiplierAbove` is for costs beyond the last
  // limit.
  const rates = {
    ...{ plainSheetRate: 10, nonTearableSheetRate: 20, halfCutPct: 10 },
    ...{ clubbingRatePerSqIn: 0.1, clubbingFixedCost: 150, dieRatePerSqIn: 12, punchingRatePer1000: 300 },
    multiplierSlabs: [
      [440, 3],
      [1000, 2.5],
    ] as [number, number][],
    multiplierAbove: 2,
  };
  const job = form({ quantity: 1000, halfCutting: true, dieCutting: true });
  // 40 sheets; a cost that equals a limit takes the next multiplier.
  expect(inHousePreview(job, rates)).toMatchObject({ baseCost: 400, halfCutCost: 40, cost: 440, multiplier: 2.5 });
  // 40 sheets at 20 are 800, and half cutting adds 10%, which makes 880.
  expect(inHousePreview({ ...job, stickerType: 'nontearable' }, rates).cost).toBe(880);
  // The die costs 20 × 12 = 240 and punching 300, which with the base of 750 makes 1290. That is
  // past the last limit of 1000, so the multiplier is 2.
  expect(clubbingPreview(job, rates)).toMatchObject({
    baseCost: 750,
    die: { area: 20, cost: 240, punching: 300, total: 540 },
    cost: 1290,
    multiplier: 2,
  });
  // One sticker too few closes clubbing: even with die cutting chosen, cost and multiplier are 0.
  expect(clubbingPreview({ ...job, quantity: 999 }, rates)).toMatchObject({
    isOpen: false,
    die: { isCut: false, total: 0 },
    cost: 0,
    multiplier: 0,
  });
});

test('a handle bag needs its sizes, and a wall its GSM', () => {
  // Without a gusset, a wall GSM of 0 is no obstacle.
  expect(handleBagWarning(form({ bagGusset: 0, bagWallGsm: 0 }))).toBeNull();
  expect(handleBagWarning(form({ bagGusset: 2, bagWallGsm: 80 }))).toBeNull();
  expect(handleBagWarning(form({ bagGusset: 2, bagWallGsm: 0 }))).toMatch(/, and Wall GSM is required .*\.$/);
  expect(handleBagWarning(form({ bagLength: 0 }))).toBe('Quantity, Length, Height and GSM must be greater than 0.');
});

test('the tier is the largest that the quantity reaches', () => {
  // 999 is below the smallest of the usual tiers and still gets 1000; 12000 is above the largest
  // and gets 10000.
  expect([999, 2500, 12000].map((quantity) => quantityTier(quantity, undefined))).toEqual([1000, 2000, 10000]);
  expect(quantityTier(600, ['500', '250'])).toBe(500);
  expect(quantityTier(600, [])).toBe(1000);
});

/**
 * Holds little more than the cases below look up, so that a size or GSM outside it shows what a
 * missing rate does.
 */
const RATES: MasterRates = {
  ppFiles: {
    ...{ gstPct: 10, clip: 4, pocketOneSide: 3, multiplier: 1.5 },
    baseCosts: { 'double-single-350': { 2000: 10 } },
  },
  diagnosticBags: { gstPct: 10, multiplier: 2, baseCosts: { big: { 1000: 5 } } },
  nonWovenBag: {
    ...{ multiplier: 2, ratePerKg: 150, bagsPerKg: { '12x15': 40 } },
    ...{ printingCostPerBag: 1, multicolorExtraPerBag: 3, perPlateRate: 500, multicolorPerPlateRate: 2000 },
  },
  dotMatrixBill: { multiplier: 2, carbonCopyExtraPerBook: 6, sizeRates: { '4x6': { 70: 24 } } },
  keychain: { multiplier: 2, numberRates: { KC1: 14 } },
  pen: { multiplier: 3, numberRates: { PEN1: 6 } },
};

// The last item is the price of one piece. PP files: 10 + 4 for the clip + 2 × 3 for pockets is
// 20, with GST 22, times 1.5 is 33. Non-woven totals are divided by 500 because 1000 bags share
// the cost and the multiplier is 2. The unknown size loses its fabric cost but still pays 1000 for
// printing and 500 for a plate.
test.each([
  [
    'PP files with extras and GST',
    ppFilePreview,
    { creasing: 'double', micron: 350, pocketSides: 2, quantity: 2500 },
    33,
  ],
  ['CT scan bags', diagnosticBagPreview, { diagnosticBag: 'big' }, 11],
  ['non-woven bags', nonWovenPreview, { quantity: 1000 }, (3750 + 1000 + 500) / 500],
  [
    'multicolour bags with two plates',
    nonWovenPreview,
    { quantity: 1000, nonWovenPrinting: 'multicolor', nonWovenPlates: '2' },
    (3750 + 3000 + 4000) / 500,
  ],
  ['bags with free plates', nonWovenPreview, { quantity: 1000, nonWovenPlateRate: 0 }, 4750 / 500],
  ['bags of an unknown size', nonWovenPreview, { quantity: 1000, nonWovenSize: '5x5' }, 1500 / 500],
  ['no bags', nonWovenPreview, { quantity: 0 }, 0],
  ['bills with carbon', dotMatrixPreview, { carbonCopy: true }, 60],
  ['bills of a GSM without a rate', dotMatrixPreview, { dotMatrixGsm: 100 }, 0],
  ['keychains', numberedPreview, { product: 'keychain' }, 28],
  ['pens', numberedPreview, { product: 'pen' }, 18],
] as const)('%s are priced from their list', (_, preview, changes, price) => {
  expect(preview(form(changes), RATES).price).toBeCloseTo(price);
  // Without rates the price must be 0, not NaN, whatever was chosen.
  expect(preview(form(changes), {}).price).toBe(0);
});

test("an admin's own multiplier replaces that of the product", () => {
  // 6 × 1.5 is 9, where the pen's own multiplier of 3 would give 18.
  expect(numberedPreview(form({ product: 'pen', multiplier: 1.5 }), RATES).price).toBe(9);
});
