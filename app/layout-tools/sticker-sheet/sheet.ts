/*
 * Turns the typed settings and the chosen designs into a sheet measured in points, and derives
 * from both the texts about it: the details, the obstacle to printing and the file names.
 * `layoutSheet` is the centre: the mode picks the grid, the grid may decide the page, and the
 * printed line is placed by both. Settings stay texts until they are needed here, and inches
 * become points on the way. No function keeps state, so a change of settings means laying out the
 * sheet anew.
 */
import { isSame } from '#app/foundation/service/save-whole.ts';
import { drawableDpi, MM_PER_INCH, POINTS_PER_INCH, shortNumber } from '#app/layout-tools/image-kit/lengths.ts';
import type { ExtraDesign } from './cell-designs.ts';
import { fitCustomSheet, fitCustomSize, fitToyocutShapes, type SheetGrid, type StickerGrid } from './fit-grid.ts';
import {
  CUT_SHAPES,
  type CutShape,
  isPreset,
  PRESS_PAGE,
  STICKER_PRESETS,
  type StickerMode,
  TOYOCUT_PAGE,
} from './modes.ts';
import { type PrintedByFont, type PrintedLine, placeLine, SMALLEST_SIZE } from './printed-line.ts';

/** What is typed and chosen for a sheet; sizes are inches, and stand as typed. */
export type StickerSettings = {
  mode: StickerMode;
  /**
   * The sizes of each mode stand apart, so a change of `mode` alone leaves what was typed for the
   * others.
   */
  custom: { width: string; height: string; gapH: string; gapV: string };
  sheet: {
    width: string;
    height: string;
    gapH: string;
    gapV: string;
    cols: string;
    rows: string;
    margin: string;
  };
  shape: {
    kind: CutShape;
    /** The diameter of a circle. */
    width: string;
    /**
     * Not used for a circle, whose width stands in for it.
     */
    height: string;
    /**
     * The radius of the corners, used only for a rounded rectangle.
     */
    corner: string;
    gapH: string;
    gapV: string;
    bleed: string;
  };
  /** Around each sticker, in points. */
  stroke: { isOn: boolean; width: string; color: string };
  printedBy: { size: string; color: string; font: PrintedByFont };
};

export const NEW_STICKER_SETTINGS: StickerSettings = {
  mode: 'KELVOR',
  custom: { width: '', height: '', gapH: '0', gapV: '0' },
  sheet: { width: '', height: '', gapH: '0', gapV: '0', cols: '1', rows: '1', margin: '0.25' },
  shape: { kind: 'CIRCLE', width: '', height: '', corner: '0.125', gapH: '0.125', gapV: '0.125', bleed: '0.04' },
  stroke: { isOn: false, width: '1', color: '#000000' },
  printedBy: { size: '7', color: '#000000', font: 'helvetica' },
};

/** A sheet as it is drawn, in points. */
export type StickerSheet = {
  mode: StickerMode;
  grid: StickerGrid;
  page: { width: number; height: number };
  main: File | null;
  extras: readonly ExtraDesign[];
  /**
   * In points, and null in all modes but TOYOCUT. The radius is 0 unless the shape is a rounded
   * rectangle.
   */
  shape: { kind: CutShape; radius: number; bleed: number } | null;
  /**
   * Null unless the mode is CUSTOM or SHEET, the stroke is switched on and its width is above
   * zero.
   */
  stroke: { width: number; color: string } | null;
  line: PrintedLine;
};

export type Designs = Pick<StickerSheet, 'main' | 'extras'>;

/** In the order of their numbers. */
export function designsOf({ main, extras }: Designs): File[] {
  // The main design comes first when there is one, then the extras as listed. `printsAs` relies on
  // this order, as it compares by position.
  return [...(main ? [main] : []), ...extras.map(({ file }) => file)];
}

/** Whether a sheet prints as another one. */
export function printsAs(sheet: StickerSheet, other: StickerSheet | null): boolean {
  // Files are compared by identity, so another file of the same name makes another sheet. With no
  // other sheet, there is nothing to match.
  const designs = other ? designsOf(other) : [];
  // As texts, all files are the same.
  return isSame(sheet, other) && designsOf(sheet).every((design, index) => design === designs[index]);
}

export function layoutSheet(settings: StickerSettings, designs: Designs, printedBy: string): StickerSheet {
  const { mode, shape, sheet } = settings;
  const grid = gridOf(settings);
  // Has to follow the grid, because the page of a SHEET is as large as its grid came out.
  const page = pageOf(mode, grid);
  // Null tells `placeLine` to use the space below the stickers. That isn't the same as a typed
  // margin of 0, which leaves no room, gives the line size 0 and so is named by `findObstacle`.
  const margin = mode === 'SHEET' ? lengthOf(sheet.margin) : null;
  const stroke = strokeOf(settings);
  return {
    mode,
    grid,
    page,
    ...designs,
    shape:
      mode === 'TOYOCUT'
        ? {
            kind: shape.kind,
            radius: shape.kind === 'ROUNDED' ? POINTS_PER_INCH * lengthOf(shape.corner) : 0,
            bleed: POINTS_PER_INCH * lengthOf(shape.bleed),
          }
        : null,
    stroke,
    line: {
      text: printedBy,
      font: settings.printedBy.font,
      color: settings.printedBy.color,
      ...placeLine(page, grid, margin, settings.printedBy.size),
    },
  };
}

function gridOf({ mode, custom, sheet, shape }: StickerSettings): StickerGrid {
  if (isPreset(mode)) return STICKER_PRESETS[mode].grid;
  if (mode === 'CUSTOM') return fitCustomSize(readSizes(custom));
  if (mode === 'SHEET') {
    // `Number` takes the whole text or nothing: "3x" gives NaN, where `parseFloat` would read 3,
    // and an empty box gives 0.
    const counts = { cols: Number(sheet.cols), rows: Number(sheet.rows) };
    return fitCustomSheet({ ...readSizes(sheet), ...counts, margin: lengthOf(sheet.margin) });
  }
  // Only TOYOCUT is left here. The height is swapped before reading, so a circle gets its diameter
  // both ways.
  return fitToyocutShapes({ ...readSizes({ ...shape, height: shapeHeight(shape) }), bleed: lengthOf(shape.bleed) });
}

function pageOf(mode: StickerMode, grid: StickerGrid): StickerSheet['page'] {
  if (isPreset(mode)) return STICKER_PRESETS[mode].page;
  if (mode === 'TOYOCUT') return TOYOCUT_PAGE;
  if (mode === 'CUSTOM') return PRESS_PAGE;
  // Only SHEET gets this far. The cast isn't checked, so the grid must be the one that `gridOf`
  // made for the same mode.
  const { pageW, pageH } = grid as SheetGrid;
  return { width: pageW, height: pageH };
}

/**
 * The width is typed in points already, so unlike the inches elsewhere it isn't converted.
 */
function strokeOf({ mode, stroke }: StickerSettings): StickerSheet['stroke'] {
  const width = lengthOf(stroke.width);
  return (mode === 'CUSTOM' || mode === 'SHEET') && stroke.isOn && width > 0 ? { width, color: stroke.color } : null;
}

/**
 * A width or height that can't be read stays NaN for the fitting functions, while such a gap
 * counts as 0. All four are still inches.
 */
function readSizes({ width, height, gapH, gapV }: StickerSettings['custom']) {
  return {
    width: Number.parseFloat(width),
    height: Number.parseFloat(height),
    gapH: lengthOf(gapH),
    gapV: lengthOf(gapV),
  };
}

/** What can't be read is none. */
export function lengthOf(typed: string): number {
  // "0.5in" gives 0.5, while "-2" and an empty text give 0.
  return Math.max(0, Number.parseFloat(typed) || 0);
}

function shapeHeight({ kind, width, height }: StickerSettings['shape']): string {
  return kind === 'CIRCLE' ? width : height;
}

/** The sizes as typed, of the mode that is chosen; null for a preset, which has its own. */
export function typedSize({ mode, custom, sheet, shape }: StickerSettings): { width: string; height: string } | null {
  if (mode === 'CUSTOM') return custom;
  if (mode === 'SHEET') return sheet;
  return mode === 'TOYOCUT' ? { width: shape.width, height: shapeHeight(shape) } : null;
}

/** Both sizes are there, but no sticker fits. */
export function isTooLarge(settings: StickerSettings, { grid }: StickerSheet): boolean {
  // It is the typed text that counts: "0" is there, an empty box isn't. So nothing is called too
  // large while a size is still to be typed.
  const size = typedSize(settings);
  return Boolean(size?.width && size.height) && countStickers(grid) === 0;
}

export function countStickers({ cols, rows }: StickerGrid): number {
  return cols * rows;
}

/** Why the sheet can't be printed yet, or an empty text. */
export function findObstacle({ main, grid, line }: StickerSheet): string {
  // Only the first obstacle is told, so the order of the checks is the order in which the user is
  // led through them. A count of NaN is refused like 0.
  if (!main) return 'Upload a design image first';
  if (!countStickers(grid)) return 'Enter a valid custom size';
  if (!line.text) return 'Select the sales agent for the printed-by line';
  return line.size < SMALLEST_SIZE ? 'No room for the printed-by line — increase the margin' : '';
}

/** "10x21 · 210" */
export function gridText({ cols, rows }: StickerGrid): string {
  return `${cols}x${rows} · ${cols * rows}`;
}

/** What there is to know of a sheet, in the order of its list. */
export function sheetDetails(settings: StickerSettings, laidOut: StickerSheet): [string, string][] {
  const { grid, page, stroke } = laidOut;
  const dpi = dpiOf(laidOut);
  const { mode, custom, sheet, shape } = settings;
  const isSheet = mode === 'SHEET';
  // The rows about a custom sheet's page wait until it has at least one column.
  const hasPage = isSheet && grid.cols > 0;
  const { label, stickerSize } = describeStickers(settings);
  const strokeText = stroke ? `${shortNumber(stroke.width)} pt ${stroke.color}` : 'None';
  const gaps = ({ gapH, gapV }: typeof custom) => `${lengthOf(gapH)} × ${lengthOf(gapV)} in`;
  const shapeLabel = CUT_SHAPES.find(({ value }) => value === shape.kind)?.label;
  // The modes that aren't listed are the presets, which fall back to the red border. The wide type
  // allows looking them up.
  const cutBorder = { TOYOCUT: `${shapeLabel} · .plt file`, CUSTOM: 'None', SHEET: 'None' } as Record<string, string>;
  // A row that doesn't apply is `false` and is dropped at the end. Both gap rows have the same
  // name, but their modes exclude each other.
  const rows: ([string, string] | false)[] = [
    ['Layout', label],
    ['Grid', `${grid.cols} cols × ${grid.rows} rows`],
    ['Total Stickers', String(countStickers(grid))],
    ['Sticker Size', stickerSize],
    ['Sheet Size', hasPage ? inInches(page, 3, ' × ') : `${SHEET_SIZES[mode] ?? '12.25 × 18.25'} in`],
    hasPage && ['Export Pixels', `${inDots(page.width, dpi)} × ${inDots(page.height, dpi)} px`],
    hasPage && ['Margin', `${lengthOf(sheet.margin)} in all sides`],
    hasPage && ['Gap (H × V)', gaps(sheet)],
    hasPage && ['Stroke', strokeText],
    ['Resolution', `${dpi} DPI`],
    ['Cut Border', cutBorder[mode] ?? 'Red (RGB 255,0,0)'],
    mode === 'CUSTOM' && ['Gap (H × V)', gaps(custom)],
    mode === 'CUSTOM' && ['Border Stroke', strokeText],
    ['Corner Marks', mode === 'CUSTOM' || isSheet ? 'None' : '4× Toyocut dots'],
  ];
  return rows.filter((row) => row !== false);
}

/** The paper that is put into the press; designs may be on a smaller page of it. */
const SHEET_SIZES: Partial<Record<StickerMode, string>> = { SIZE_100_075_Q100: '11.65 × 9.25' };

/** Dots per inch of the printed designs. */
export function dpiOf({ mode, grid }: Pick<StickerSheet, 'mode' | 'grid'>): number {
  // Only a custom sheet's resolution depends on the size of its pictures, which is handed over in
  // inches.
  return mode === 'SHEET' ? drawableDpi(grid.imgW / POINTS_PER_INCH, grid.imgH / POINTS_PER_INCH) : 300;
}

export function inDots(points: number, dpi: number): number {
  // Rounds to whole dots: 864 points at 300 DPI are 12 inches, so 3600 dots.
  return Math.round((points / POINTS_PER_INCH) * dpi);
}

function inInches({ width, height }: StickerSheet['page'], decimals: number, between: string): string {
  const [w, h] = [width, height].map((length) => shortNumber(length / POINTS_PER_INCH, decimals));
  return `${w}${between}${h} in`;
}

function describeStickers(settings: StickerSettings): { label: string; stickerSize: string } {
  const { mode, shape } = settings;
  if (isPreset(mode)) {
    const { label, grid } = STICKER_PRESETS[mode];
    return { label, stickerSize: cutSize(grid) };
  }
  const size = typedSize(settings);
  const shapeLabel = CUT_SHAPES.find(({ value }) => value === shape.kind)?.label.toUpperCase();
  if (!size?.width || !size.height) {
    // With the presets gone, three modes remain, and each needs its label here. One missing size
    // is enough to ask for both.
    const label = { CUSTOM: 'CUSTOM SIZE', SHEET: 'CUSTOM SHEET', TOYOCUT: 'TOYOCUT CUT' }[mode];
    return { label, stickerSize: 'Enter size' };
  }
  // The label repeats the texts as typed, while the size is read from them: "1.50" by "1" is
  // labelled 1.50x1 INCH and measures 38.1 x 25.4 mm.
  const { width, height } = size;
  return {
    label: mode === 'TOYOCUT' ? `${shapeLabel} ${width}x${height} IN` : `${width}x${height} INCH`,
    stickerSize: sizeInMm(lengthOf(width), lengthOf(height)),
  };
}

/** "27.2 x 19.8 mm": the true size of a preset's stickers, which its label rounds. */
export function cutSize({ cutW, cutH }: StickerGrid): string {
  return sizeInMm(cutW / POINTS_PER_INCH, cutH / POINTS_PER_INCH);
}

function sizeInMm(widthIn: number, heightIn: number): string {
  const [width, height] = [widthIn, heightIn].map((length) => (length * MM_PER_INCH).toFixed(1));
  return `${width} x ${height} mm`;
}

/** The PDF's name, after that of the main design. */
export function pdfName(settings: StickerSettings, { main, page }: StickerSheet): string {
  const { mode } = settings;
  const base = baseName(main);
  if (mode === 'SHEET') {
    // Taken from the finished page and not from the settings, since those hold only the sizes of a
    // sticker.
    const [width, height] = [page.width, page.height].map((length) => shortNumber(length / POINTS_PER_INCH, 2));
    return `${base} ${width}X${height} CUSTOM STICKER SHEET.pdf`;
  }
  if (mode === 'TOYOCUT') return `${base} ${shapeName(settings)} TOYOCUT STICKER SHEET.pdf`;
  if (mode === 'SIZE_100_075_Q100') return `${base} 1X0.75 100 QTY 11.65X9.25 STICKER SHEET.pdf`;
  // CUSTOM and the other presets share this name, as they share `PRESS_PAGE`, which is 12 by 18
  // inches.
  return `${base} 12X18 STICKER SHEET.pdf`;
}

/**
 * Begins just like the PDF's name in TOYOCUT mode, so that the two files of a job can be matched.
 */
export function cutFileName(settings: StickerSettings, main: File | null): string {
  return `${baseName(main)} ${shapeName(settings)} TOYOCUT.plt`;
}

function shapeName({ shape }: StickerSettings): string {
  // Uses the sizes as typed; a circle of 2 becomes "CIRCLE 2X2IN".
  return `${shape.kind} ${shape.width}X${shapeHeight(shape)}IN`;
}

function baseName(design: File | null): string {
  // Takes off only the last ending: "logo.v2.png" becomes "logo.v2". A name that is nothing but an
  // ending, like ".png", leaves an empty text and gets the same fallback as no design.
  return design?.name.replace(/\.[^./]+$/, '') || 'sticker-sheet';
}
