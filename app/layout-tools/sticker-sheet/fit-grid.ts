import { countFitting } from '#app/foundation/text/fitting.ts';
import { POINTS_PER_INCH } from '#app/layout-tools/image-kit/lengths.ts';

/**
 * The stickers of a sheet, in points. The first design stands at the start, and the next ones a step further. A cut box
 * begins at its offset from the design: before it where the design has a white rim, and within it where it has a bleed.
 */
export type StickerGrid = {
  cols: number;
  rows: number;
  startX: number;
  startY: number;
  stepX: number;
  stepY: number;
  imgW: number;
  imgH: number;
  cutW: number;
  cutH: number;
  offsetX: number;
  offsetY: number;
};

/** A sheet that is cut to its stickers asks for a page of its own. */
export type SheetGrid = StickerGrid & { pageW: number; pageH: number };

const EMPTY_GRID: StickerGrid = {
  cols: 0,
  rows: 0,
  startX: 0,
  startY: 0,
  stepX: 0,
  stepY: 0,
  imgW: 0,
  imgH: 0,
  cutW: 0,
  cutH: 0,
  offsetX: 0,
  offsetY: 0,
};

/** All in inches. A size that is no number gives an empty grid, a gap that is none counts as 0. */
type Sizes = { width: number; height: number; gapH: number; gapV: number };

/** As many stickers as the 12 × 18 in page takes within its edge of 0.25 in. */
export function fitCustomSize(sizes: Sizes): StickerGrid {
  return fitCentred(sizes, { pageW: 864, pageH: 1296, roomW: 828, roomH: 1260 });
}

/** As many shapes as the cutter reaches between its dots. The bleed may go beyond. */
export function fitToyocutShapes({ bleed, ...sizes }: Sizes & { bleed: number }): StickerGrid {
  const grid = fitCentred(sizes, { pageW: 882, pageH: 1314, roomW: 774, roomH: 1206 });
  if (!hasSize(sizes)) return grid;
  const b = points(bleed);
  return {
    ...grid,
    startX: grid.startX - b,
    startY: grid.startY - b,
    imgW: grid.cutW + 2 * b,
    imgH: grid.cutH + 2 * b,
    offsetX: b,
    offsetY: b,
  };
}

/** A page that fits just these stickers, with a white margin around them. */
export function fitCustomSheet(sizes: Sizes & { cols: number; rows: number; margin: number }): SheetGrid {
  const { cols, rows } = sizes;
  if (!hasSize(sizes) || !isCount(cols) || !isCount(rows)) return { ...EMPTY_GRID, pageW: 864, pageH: 1296 };
  const margin = points(sizes.margin);
  const grid = { ...gridOf(sizes), cols, rows, startX: margin, startY: margin };
  return {
    ...grid,
    pageW: cols * grid.stepX - points(sizes.gapH) + 2 * margin,
    pageH: rows * grid.stepY - points(sizes.gapV) + 2 * margin,
  };
}

type Page = { pageW: number; pageH: number; roomW: number; roomH: number };

function fitCentred(sizes: Sizes, { pageW, pageH, roomW, roomH }: Page): StickerGrid {
  if (!hasSize(sizes)) return EMPTY_GRID;
  const grid = gridOf(sizes);
  const gapH = points(sizes.gapH);
  const gapV = points(sizes.gapV);
  const cols = countFitting(roomW, grid.imgW, gapH);
  const rows = countFitting(roomH, grid.imgH, gapV);
  return {
    ...grid,
    cols,
    rows,
    startX: (pageW - (cols && cols * grid.stepX - gapH)) / 2,
    startY: (pageH - (rows && rows * grid.stepY - gapV)) / 2,
  };
}

function gridOf({ width, height, gapH, gapV }: Sizes): StickerGrid {
  const w = POINTS_PER_INCH * width;
  const h = POINTS_PER_INCH * height;
  return {
    ...EMPTY_GRID,
    stepX: w + points(gapH),
    stepY: h + points(gapV),
    imgW: w,
    imgH: h,
    cutW: w,
    cutH: h,
  };
}

function hasSize({ width, height }: Sizes): boolean {
  return Number.isFinite(width) && Number.isFinite(height) && width > 0 && height > 0;
}

function isCount(count: number): boolean {
  return Number.isSafeInteger(count) && count > 0;
}

function points(inches: number): number {
  return POINTS_PER_INCH * Math.max(0, inches || 0);
}

/** The lowest edge of the last row: of its designs or of its cut boxes. */
export function gridBottom({ rows, startY, stepY, imgH, offsetY, cutH }: StickerGrid, pageHeight: number): number {
  return rows > 0 ? startY + (rows - 1) * stepY + Math.max(imgH, offsetY + cutH) : pageHeight;
}
