/*
 * Checks how a quote form reacts to a change of product and what it becomes as a request. Most
 * cases go through withProduct from FIRST_QUOTE_FORM, then compare either the form itself or what
 * quoteRequest makes of it. The cutting cases need only a product and a size, and tie the parent
 * sheet to the number of pieces cut from it.
 */
import { expect, test } from 'vitest';
import { cutsPerSheet } from '#app/catalog/rate-calculator/calc-products.ts';
import { FIRST_QUOTE_FORM, parentSheetOf, withProduct } from './quote-form.ts';
import { quoteRequest } from './quote-request.ts';

const formOf = (product: string) => withProduct(FIRST_QUOTE_FORM, product);

test('a new product brings its own size, quantity and extras, and keeps the rest', () => {
  // Quantity, die cutting and micron differ from the first form (50, false, 300), so a reset can
  // be told from a value carried over.
  const typed = { ...FIRST_QUOTE_FORM, customer: 'Lakeview Stationers', quantity: 75, dieCutting: true, micron: 350 };
  // Length 9 and half cutting go back to 2 and false, but die cutting stays on because the fresh
  // sticker values don't include it.
  const stickers = withProduct({ ...typed, stickerLength: 9, halfCutting: true }, 'sticker');
  expect(stickers).toEqual({ ...typed, product: 'sticker', quantity: 1000 });
  // Pads have no fresh values, so the 1000 of the stickers stays and doesn't return to the 75
  // typed before.
  expect(withProduct(stickers, 'pads')).toMatchObject({ quantity: 1000, finalSize: 'A4', dieCutting: true });

  expect(withProduct(typed, 'envelope')).toEqual({ ...typed, product: 'envelope', finalSize: 'env425x925' });
  expect(withProduct({ ...typed, filePocket: true, fileClip: false }, 'file')).toMatchObject({
    quantity: 75,
    finalSize: 'file',
    fileClip: true,
    filePocket: false,
  });
  // Sides are shared with the sheet products and still reset here; micron isn't among the fresh
  // values, so 350 survives.
  expect(withProduct({ ...typed, sides: 'double', pocketSides: 2 }, 'ppfile')).toMatchObject({
    quantity: 1000,
    sides: 'single',
    pocketSides: 0,
    micron: 350,
  });
});

test.each([
  ['file', 'file', '1925', 2],
  ['visiting', 'visiting', '1823', 32],
  ['envelope', 'env9x12', '1520', 1],
  ['envelope', 'env11x17', '1823', 1],
  ['envelope', 'env85x11', '1823', 2],
  ['envelope', 'env425x45', '1823', 8],
  ['pads', 'A4', '1823', 4],
])('a %s in %s is cut from %s', (product, finalSize, parent, cuts) => {
  expect(parentSheetOf({ product, finalSize })).toBe(parent);
  expect(cutsPerSheet(parent, finalSize)).toBe(cuts);
});

/** Sent for every product. */
const USUAL_KEYS = [
  ...['product', 'customer', 'qty', 'sheetsPerUnit', 'fsize', 'paper', 'parent', 'colors', 'sides', 'printSide', 'lam'],
  ...['micron', 'creasing', 'pocketSides', 'bagSize', 'nonWovenSize', 'nonWovenPrintMode', 'nonWovenPlateMode'],
  ...['dotMatrixSize', 'dotMatrixGsm', 'carbonCopy', 'keychainNumber', 'penNumber'],
  ...['stickerW', 'stickerH', 'stickerType'],
];

test.each([
  ['pads', []],
  ['envelope', ['envelopeWindow']],
  ['file', ['clip', 'filePocket']],
  ['ppfile', ['clip']],
  ['sticker', ['halfCut', 'dieCutting']],
  [
    'handlebag',
    [
      ...['handleBagLength', 'handleBagHeight', 'handleBagGusset'],
      ...['handleBagGsm', 'handleBagWallGsm', 'handleBagPrintMode'],
    ],
  ],
])('of the optional keys, %s sends %j', (product, ownKeys) => {
  // The comparison is exact apart from order, so a key added to quoteRequest fails here until it
  // is listed. The multiplier and the plate rate are absent because both start as null.
  const keys = Object.keys(quoteRequest(formOf(product))).sort();
  expect(keys).toEqual([...USUAL_KEYS, ...ownKeys].sort());
});

test('choices travel only where they were made for this product', () => {
  const choices = { lamination: 'matt-double', fileClip: false, ppFileClip: true };
  expect(quoteRequest({ ...formOf('visiting'), ...choices, multiplier: 2.5 })).toMatchObject({
    lam: 'matt-double',
    multiplier: 2.5,
  });
  expect(quoteRequest({ ...formOf('pads'), ...choices })).toMatchObject({ lam: 'none' });
  // Files and PP files send the same key, clip, from two different form fields; opposite values
  // show which one was read.
  expect(quoteRequest({ ...formOf('file'), ...choices }).clip).toBe(false);
  expect(quoteRequest({ ...formOf('ppfile'), ...choices }).clip).toBe(true);
  expect(quoteRequest({ ...formOf('sticker'), multiplier: 2.5 })).not.toHaveProperty('multiplier');
  // Zero is a rate somebody entered. Only null leaves the key out, so a plain truthiness check in
  // quoteRequest would lose it.
  expect(quoteRequest({ ...formOf('nonwovenbag'), nonWovenPlateRate: 0 }).nonWovenPerPlateRate).toBe(0);
});
