/*
 * Checks the arithmetic of placing: how many copies of an item go on a sheet, what is printed
 * then, and which sheets are offered. The first table sends a size and a sheet's figures through
 * `fitOnSheet` and passes the resulting `max` and `balance` on to `piecesPrinted`. The second
 * gives `multipleProblem` a ready-made fit, so that it is tested apart from areas. The last test
 * builds whole sheets with `readPrintSheet` for the functions that work on a list.
 */
import { expect, test } from 'vitest';
import { readPrintSheet } from '#app/business/production/sheets.ts';
import { compatibleSheets, fitOnSheet, multipleProblem, piecesOnSheets, piecesPrinted } from './placing.ts';

/**
 * These texts are compared whole, so a new wording in placing.ts has to be repeated here.
 */
const NO_SPACE = 'Not enough space on sheet';
const NO_SIZE = 'Invalid product size';
const ASSIGNED = 'This item is already fully assigned';

// `copies` holds either the suggested number or the text of the problem. First row: one piece
// takes 3.5 × 2 = 7 sq in, so the free 116 sq in have room for 16, but 1800 pieces at 500 a run
// need just 4, and the smaller number counts.
test.each<
  [
    size: string,
    pieces: number,
    placed: number,
    area: number,
    used: number,
    run: number,
    copies: number | string,
    printed?: number,
    rest?: number,
  ]
>([
  ['3.5x2', 1800, 0, 216, 100, 500, 4, 1800, 0],
  ['3.5*2', 1800, 300, 216, 100, 500, 3, 1500, 0],
  // Room for two only.
  ['3.5 x 2', 1800, 0, 216, 200, 500, 2, 1000, 800],
  ['3.5x2', 1800, 0, 216, 202, 500, 2, 1000, 800],
  // In fractions, 4.8 holds a little less than three of these.
  ['0.8x2', 3000, 0, 4.8, 0, 1000, 3, 3000, 0],
  ['3.5x2', 300, 0, 216, 0, 500, 1, 300, 0],
  ['3.5x2', 1800, 0, 216, 210, 500, NO_SPACE],
  ['3.5x2', 1800, 0, 216, 230, 500, NO_SPACE],
  ['3.5x2', 1800, 1800, 216, 100, 500, ASSIGNED],
  ['3.5x2', 1800, 2000, 216, 100, 500, ASSIGNED],
  ['3.5X2', 1800, 0, 216, 0, 500, NO_SIZE],
  ['A4', 1800, 0, 216, 0, 500, NO_SIZE],
  ['3.5x0', 1800, 0, 216, 0, 500, NO_SIZE],
  ['', 1800, 0, 216, 0, 500, NO_SIZE],
])(
  'an item of %j, %i pieces with %i placed, on %d sq in with %d used, printed %i times: %j',
  (openSizeInches, quantity, placed, areaSqInches, usedAreaSqInches, run, copies, printed = 0, rest = 0) => {
    const fit = fitOnSheet({ areaSqInches, usedAreaSqInches, quantity: run }, { openSizeInches, quantity }, placed);
    // The problem is an empty text when the item fits, so `||` then falls through to the number of
    // copies.
    expect(fit.problem || fit.max).toBe(copies);
    if (fit.problem) return;
    expect(piecesPrinted(fit.max, run, fit.balance)).toBe(printed);
    // With room for two copies, 2 × 500 = 1000 of 1800 pieces are printed and 800 are left for
    // other sheets.
    expect(fit.balance - piecesPrinted(fit.max, run, fit.balance)).toBe(rest);
  },
);

test.each([
  [Number.NaN, 500, 4, 'Enter a valid multiple (minimum 1)'],
  [0, 500, 4, 'Enter a valid multiple (minimum 1)'],
  [4, 500, 4, ''],
  [5, 500, 4, 'Maximum allowed is 4x — would exceed order balance or sheet space'],
  [1, 0, 0, ASSIGNED],
])('%d copies while %i pieces are left and %i fit: %j', (multiple, balance, max, problem) => {
  // The fit's own problem stays empty, so that the multiple, the balance and the maximum alone
  // decide; the area isn't read here.
  expect(multipleProblem(multiple, { itemArea: 7, balance, max, problem: '' })).toBe(problem);
});

test('an item counts on every sheet, and is offered those of its paper that take no more than is left', () => {
  // Each sheet carries the same item twice, so the sheets differ only in what the filter looks at.
  const sheet = (id: string, status: string, gsm: number, quantity: number) =>
    readPrintSheet({ id, status, gsm, quantity, items: [{ multiple: 2, orderItem: { id: 'cards' } } as never] });
  const sheets = [
    sheet('a', 'INCOMPLETE', 300, 500),
    sheet('b', 'COMPLETE', 300, 1000),
    sheet('c', 'SETTING', 300, 1001),
    sheet('d', 'PRINTING', 300, 500),
    sheet('e', 'INCOMPLETE', 130, 500),
  ];
  // The five runs add up to 3501, those of sheets in any status included.
  expect(piecesOnSheets(sheets).get('cards')).toBe(2 * 3501);
  // Sheet c prints 1001, one more than is left, d is already printing, and e has another paper
  // weight.
  expect(compatibleSheets(sheets, '300 matt', 1000).map(({ id }) => id)).toEqual(['a', 'b']);
  // Without a number in the text the weight becomes 0, which none of these sheets has.
  expect(compatibleSheets(sheets, '', 1000)).toEqual([]);
});
