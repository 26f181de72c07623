/*
 * Checks the layout from typed settings to plotter commands, mostly with tables of worked numbers.
 * Sizes are typed in inches, while grids and boxes are in points, 72 to the inch; the plotter has
 * its own finer unit. `CIRCLES` and its single-sticker form `CORNER` are shared by the tests of
 * bleed and cutting, and `sheetWith` lays out a whole sheet from changed settings.
 */
import { expect, test } from 'vitest';
import { countCells, designIndexAt, parseCellRange, withNewDesigns } from './cell-designs.ts';
import { type Box, drawStickerSheet } from './draw-sheet.ts';
import { fitCustomSheet, fitCustomSize, fitToyocutShapes } from './fit-grid.ts';
import { type CutShape, STICKER_PRESETS, type StickerMode } from './modes.ts';
import { cutSize, layoutSheet, NEW_STICKER_SETTINGS, pdfName, type StickerSettings } from './sheet.ts';
import { cutCommands, encodeCutText } from './toyocut/cut-file.ts';

const NO_GAP = { gapH: 0, gapV: 0 };

test.each([
  ['CUSTOM', { width: 1, height: 1, ...NO_GAP }, { cols: 11, rows: 17, startX: 36, startY: 36 }],
  ['CUSTOM', { width: 1, height: 1, gapH: 0.125, gapV: 0.125 }, { cols: 10, rows: 15, startX: 31.5, startY: 45 }],
  // Both fill the page exactly; computed, they are a hair too large.
  ['CUSTOM', { width: 1.1, height: 1, gapH: 0.2, gapV: 0 }, { cols: 9 }],
  ['CUSTOM', { width: 11.5, height: 17.5, ...NO_GAP }, { cols: 1, rows: 1, startX: 18, startY: 18 }],
  ['CUSTOM', { width: 11.51, height: 1, ...NO_GAP }, { cols: 0 }],
  ['CUSTOM', { width: Number.NaN, height: 1, ...NO_GAP }, { cols: 0, rows: 0 }],
  ['CUSTOM', { width: 1, height: 1, gapH: -1, gapV: 0 }, { cols: 11 }],
  ['TOYOCUT', { width: 10.75, height: 16.75, ...NO_GAP }, { cols: 1, rows: 1 }],
  ['TOYOCUT', { width: 10.76, height: 16.75, ...NO_GAP }, { cols: 0 }],
  ['SHEET', { width: 2, height: 1, ...NO_GAP }, { startX: 18, startY: 18, pageW: 468, pageH: 324 }],
] as const)('a sheet takes as many stickers as fit: %s %j', (mode, sizes, expected) => {
  // Functions, so that only the fit of the tested mode runs.
  const grid = {
    CUSTOM: () => fitCustomSize(sizes),
    TOYOCUT: () => fitToyocutShapes({ ...sizes, bleed: 0 }),
    SHEET: () => fitCustomSheet({ ...sizes, cols: 3, rows: 4, margin: 0.25 }),
  }[mode];
  expect(grid()).toMatchObject(expected);
});

const CIRCLES = fitToyocutShapes({ width: 1, height: 1, gapH: 0.125, gapV: 0.125, bleed: 0.04 });

test('a bleed grows the design around its cut, and moves no cut', () => {
  const { cols, rows, startX, startY, imgW, offsetX, offsetY } = CIRCLES;
  expect([cols, rows]).toEqual([9, 15]);
  // The bleed of 0.04 inches is 2.88 points: the design starts at 81 - 2.88 = 78.12 and is 72 + 2
  // * 2.88 = 77.76 wide.
  expect([startX, startY, imgW].map((length) => Number(length.toFixed(2)))).toEqual([78.12, 51.12, 77.76]);
  expect([startX + offsetX, startY + offsetY]).toEqual([81, 54]);
});

// Typed columns count from 1, the result from 0. Empty ends mean the whole width, and ends beyond
// the sheet are drawn in. A reversed range stays reversed, so it holds no column.
test.each([
  ['', '', [0, 6]],
  ['3', '2', [2, 1]],
  ['0', '9', [0, 6]],
  ['2.7', '3x', [1, 2]],
] as const)('a typed range of 7 columns: "%s" to "%s"', (from, to, expected) => {
  expect(parseCellRange(from, to, 7)).toEqual(expected);
});

test('new designs take the next columns, and the last one that covers a cell fills it', () => {
  const file = new File([], 'logo.png');
  const three = withNewDesigns([], [file, file, file], 1);
  expect(three.map(({ id, colFrom, colTo }) => [id, colFrom, colTo])).toEqual([
    [1, '2', '2'],
    [2, '3', '3'],
    [3, '4', '4'],
  ]);
  // The last argument is the id that the first new design gets.
  const four = withNewDesigns(three, [file], 4);
  expect(four[3]).toMatchObject({ colFrom: '5', rowFrom: '1', rowTo: '' });
  const all = { colFrom: '', colTo: '', rowFrom: '2', rowTo: '2' };
  const grid = { cols: 7, rows: 4 };
  // Column 2 counts from 0, so it is the typed column 3 of the second design. In the second row
  // `all` lies over it and wins, being last in the list.
  expect([0, 1].map((row) => designIndexAt([...four, all], row, 2, grid))).toEqual([1, 4]);
  // No added design covers the first column, so the main design shows there.
  expect(designIndexAt(four, 0, 0, grid)).toBe(-1);
  // One row of 7 columns is 7 cells; a range that begins at column 8 holds none.
  expect([all, { ...all, colFrom: '8' }].map((ranges) => countCells(ranges, grid))).toEqual([7, 0]);
});

/**
 * An empty name stands for a sheet without a main design.
 */
function sheetWith(changed: Partial<StickerSettings>, name = 'logo.final.png') {
  const settings = { ...NEW_STICKER_SETTINGS, ...changed };
  const main = name ? new File([], name) : null;
  return { settings, sheet: layoutSheet(settings, { main, extras: [] }, 'PRINTED BY') };
}

/** How far the print goes over the cut of each sticker, in points: to the left, the top, the right and the bottom. */
function printedBleeds(kind: CutShape, gap: string): number[][] {
  const shape = { ...NEW_STICKER_SETTINGS.shape, kind, width: '5', height: '5', gapH: gap, gapV: gap };
  const { sheet } = sheetWith({ mode: 'TOYOCUT', shape });
  const prints: Box[][] = [];
  const cuts: Box[] = [];
  const none = () => {};
  drawStickerSheet(sheet, {
    // Prints and cuts are paired by their index, so both callbacks have to be called in the same
    // order of stickers.
    design: (_, box, clips) => prints.push([box, ...clips]),
    cutShape: (cut) => cuts.push(cut),
    cutLine: none,
    stroke: none,
    line: none,
    marks: none,
  });
  return cuts.map((cut, index) => {
    // What shows is the part within the box and all its clips: the largest left and top edge, the
    // smallest right and bottom one.
    const within = prints[index] ?? [];
    const over = [
      cut.x - Math.max(...within.map(({ x }) => x)),
      cut.y - Math.max(...within.map(({ y }) => y)),
      Math.min(...within.map(({ x, width }) => x + width)) - cut.x - cut.width,
      Math.min(...within.map(({ y, height }) => y + height)) - cut.y - cut.height,
    ];
    // Without a zero that is negative.
    return over.map((length) => Number(length.toFixed(2)) + 0);
  });
}

test.each([
  ['RECT', '0', 0],
  ['CIRCLE', '0', 0],
  ['ROUNDED', '0.03', 1.08],
  ['OVAL', '0.08', 2.88],
  ['RECT', '0.125', 2.88],
] as const)(
  '%s, %s in apart: a design ends halfway to its neighbours, and outward with its bleed',
  (kind, gap, inner) => {
    const bleeds = printedBleeds(kind, gap);
    expect(bleeds).toHaveLength(2 * 3);
    expect(bleeds[0]).toEqual([2.88, 2.88, inner, inner]);
    // Stickers go row by row, two in each. The fourth is at the right of the middle row, so only
    // its right side is free.
    expect(bleeds[3]).toEqual([inner, inner, 2.88, inner]);
  },
);

test('a preset tells the size at which its stickers are cut', () => {
  const sizes = Object.values(STICKER_PRESETS).map(({ grid }) => cutSize(grid));
  // In the order in which the presets are declared, so adding or moving one changes this list.
  expect(sizes).toEqual(['27.2 x 19.8 mm', '38.1 x 25.4 mm', '44.5 x 30.9 mm', '38.1 x 18.8 mm', '26.4 x 20.3 mm']);
});

const ASKED_24 = { ...NEW_STICKER_SETTINGS.printedBy, size: '24' };
const SHEET = { ...NEW_STICKER_SETTINGS.sheet, width: '2', height: '1', cols: '3', rows: '4' };

// On a `SHEET` the line stands in the bottom margin. With 0.25 inches that is 18 points: the
// middle is at 324 - 9 = 315, and the size of 24 that was asked for shrinks to 14.4.
test.each([
  ['KELVOR', SHEET, { size: 24, x: 432, y: 1259.5, maxWidth: 720 }],
  ['SIZE_175', SHEET, { size: 24 }],
  ['SHEET', SHEET, { size: 14.4, y: 315, maxWidth: 432 }],
  ['SHEET', { ...SHEET, margin: '0.07' }, { size: 4 }],
  ['SHEET', { ...SHEET, margin: '0.06' }, { size: 3.4 }],
] as const)('the printed line takes the room that is there: %s', (mode, sheet, expected) => {
  expect(sheetWith({ mode, sheet, printedBy: ASKED_24 }).sheet.line).toMatchObject(expected);
});

test.each<[StickerMode, string, string]>([
  ['KELVOR', 'logo.final.png', 'logo.final 12X18 STICKER SHEET.pdf'],
  ['SIZE_100_075_Q100', '', 'sticker-sheet 1X0.75 100 QTY 11.65X9.25 STICKER SHEET.pdf'],
  ['SHEET', 'logo.png', 'logo 6.5X4.5 CUSTOM STICKER SHEET.pdf'],
  ['TOYOCUT', 'logo.png', 'logo CIRCLE 1.0X1.0IN TOYOCUT STICKER SHEET.pdf'],
])('a PDF has the name of its design and sheet: %s', (mode, design, expected) => {
  const shape = { ...NEW_STICKER_SETTINGS.shape, width: '1.0' };
  const { settings, sheet } = sheetWith({ mode, shape, sheet: SHEET }, design);
  expect(pdfName(settings, sheet)).toBe(expected);
});

/**
 * The dots are 17648 units apart down the page and 11552 across. The frame starts halfway across,
 * at 5776, and ends 45 units further.
 */
const FRAME = 'PU0,0;PD0,0,0,40;PU17648,5776;PD17648,11552,0,11552,0,0,17648,0,17648,5776,17648,5821;';
const CORNER = { ...CIRCLES, cols: 1, rows: 1 };

/** The numbers of points in each stroke after the frame, without its first. */
function strokesOf(commands: string): string[][] {
  return [...commands.slice(FRAME.length).matchAll(/PD([^;]*);/g)].map(([, points = '']) => points.split(','));
}

test('the plotter draws its frame, cuts from the last shape to the first, and parks', () => {
  // The sticker is cut 81 points from the left and 54 from the top. Less 31.68 to the first dot,
  // and at about 14.11 units a point, that is 696 across and 315 down; its side of 72 points is
  // 1016 units.
  const square = 'PU315,1204;PD315,1712,1331,1712,1331,696,315,696,315,1204,315,1249;';
  expect(cutCommands(CORNER, { kind: 'RECT', radius: 0 })).toBe(`${FRAME}${square}PU17648,0;`);
  expect(cutCommands(CORNER, { kind: 'ROUNDED', radius: 0 })).toBe(`${FRAME}${square}PU17648,0;`);
  const all = cutCommands(CIRCLES, { kind: 'RECT', radius: 0 });
  expect(strokesOf(all)).toHaveLength(9 * 15);
  expect(all.endsWith(`${square}PU17648,0;`)).toBe(true);
});

// The circle has a radius of 508 units, so its line of about 3192 units takes 54 cuts of at most
// 60. A corner of 9 points is 127 units, and its quarter of about 199 units takes 4. The radius of
// 72 points is held to 508 units: 4 * 14 cuts and the 6 straight ones make 62.
test.each([
  // 54 cuts around, and one beyond the start.
  [{ kind: 'CIRCLE', radius: 0 }, 55, ['317', '1249']],
  // 4 cuts a corner, and 6 straight ones.
  [{ kind: 'ROUNDED', radius: 9 }, 22, ['315', '1249']],
  // Corners of half the side leave nothing straight, and nowhere to go on.
  [{ kind: 'ROUNDED', radius: 72 }, 62, ['315', '1204']],
] as const)('curves are cut in short steps: %j', (shape, points, end) => {
  const [stroke = []] = strokesOf(cutCommands(CORNER, shape));
  // Each point is two numbers, down and across.
  expect(stroke).toHaveLength(2 * points);
  expect(stroke.slice(-2)).toEqual(end);
});

test('a cut file holds nothing that the plotter has no character for', () => {
  expect(encodeCutText('PU1;')).toHaveLength(3);
  expect(() => encodeCutText('PU1.5;')).toThrow('Unexpected character in cut file: .');
});
