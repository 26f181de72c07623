import { MM_PER_INCH, PRINT_DPI } from '#app/layout-tools/image-kit/lengths.ts';
import { SHEET_SIZES } from './sheets.ts';
import { SLOT_TYPES, type SlotPattern, type SlotTypeCode } from './slot-patterns.ts';

/** Where a slot lies on a surface, in the surface's own units. */
export type SlotRect = {
  row: number;
  col: number;
  slotType: SlotTypeCode;
  xPx: number;
  yPx: number;
  wPx: number;
  hPx: number;
};

/**
 * The slots of a pattern in their order, on any surface that shows the whole sheet: a preview, the 600 DPI print, or
 * the sheet itself in inches. The rows fill the usable area, and gaps lie only between slots.
 */
export function computeSlotRects(
  { sheetSize, rows }: SlotPattern,
  targetWidth: number,
  targetHeight: number,
  gapMm: number,
): SlotRect[] {
  const sheet = SHEET_SIZES[sheetSize];
  const acrossInch = targetWidth / sheet.widthIn;
  const downInch = targetHeight / sheet.heightIn;
  const gapAcross = (gapMm / MM_PER_INCH) * acrossInch;
  const gapDown = (gapMm / MM_PER_INCH) * downInch;

  const rects: SlotRect[] = [];
  let yPx = sheet.marginIn * downInch;
  for (const [row, types] of rows.entries()) {
    const share = types[0] === 'XL_11x17' ? 1 : 0.5;
    const hPx = sheet.usableH * share * downInch - ((rows.length - 1) * gapDown) / rows.length;
    const stretch = sheet.usableW / types.reduce((sum, type) => sum + SLOT_TYPES[type].width, 0);
    let xPx = sheet.marginIn * acrossInch;
    for (const [col, slotType] of types.entries()) {
      const wPx = SLOT_TYPES[slotType].width * stretch * acrossInch - ((types.length - 1) * gapAcross) / types.length;
      rects.push({ row, col, slotType, xPx, yPx, wPx, hPx });
      xPx += wPx + gapAcross;
    }
    yPx += hPx + gapDown;
  }
  return rects;
}

/** The slots in inches on the sheet. */
export function slotsInInches(pattern: SlotPattern, gapMm: number): SlotRect[] {
  const { widthIn, heightIn } = SHEET_SIZES[pattern.sheetSize];
  return computeSlotRects(pattern, widthIn, heightIn, gapMm);
}

/** The slots in dots of the printed sheet. */
export function slotsInPrint(pattern: SlotPattern, gapMm: number): SlotRect[] {
  const { widthIn, heightIn } = SHEET_SIZES[pattern.sheetSize];
  return computeSlotRects(pattern, widthIn * PRINT_DPI, heightIn * PRINT_DPI, gapMm);
}
