/*
 * Paints a whole slot sheet onto a canvas: first the paper and its usable area, then slot by slot
 * the design or a placeholder, and last that slot's frame and number on top. The rects must
 * already be in the canvas's pixels, while designs with a print size are scaled here from inches.
 * Everything is redrawn on each call, and pictures are only looked up, so one that is still
 * loading needs another call once it is there.
 */
import { drawTurned, turnedBy, UPRIGHT } from '#app/layout-tools/image-kit/turning.ts';
import { rotatedSize } from '../design-sizes.ts';
import { SHEET_SIZES } from '../sheets.ts';
import { SLOT_TYPES, type SlotPattern } from '../slot-patterns.ts';
import type { SlotRect } from '../slot-rects.ts';
import type { Slot } from './slot-sheet.ts';

export type SlotDrawing = {
  pattern: SlotPattern;
  /** In the drawing's own pixels. */
  rects: readonly SlotRect[];
  slots: readonly Slot[];
  /**
   * Index of the slot to highlight, counted from 0 like `rects`; null highlights none.
   */
  target: number | null;
  /** Null for a design that shows nothing; undefined while it is loaded. */
  pictureOf: (design: File) => ImageBitmap | null | undefined;
};

const INDIGO = '#4f46e5';

export function drawSlotSheet(context: CanvasRenderingContext2D, drawing: SlotDrawing): void {
  const { pattern, rects, slots, target, pictureOf } = drawing;
  const { width, height } = context.canvas;
  const sheet = SHEET_SIZES[pattern.sheetSize];
  const acrossInch = width / sheet.widthIn;
  const downInch = height / sheet.heightIn;
  /** Marks and letters grow with the drawing. */
  const unit = width / 900;

  context.fillStyle = '#e5e7eb';
  context.fillRect(0, 0, width, height);
  context.fillStyle = '#f9fafb';
  context.fillRect(
    sheet.marginIn * acrossInch,
    sheet.marginIn * downInch,
    sheet.usableW * acrossInch,
    sheet.usableH * downInch,
  );

  for (const [index, rect] of rects.entries()) {
    const slot = slots[index];
    if (!slot) continue;
    const isTarget = index === target;
    // Three outcomes meet here: a picture is drawn, undefined reads as loading, and null invites
    // an upload. An empty slot must therefore hold null as its design, because undefined would
    // show "loading…".
    const picture = slot.design && pictureOf(slot.design);
    if (picture) drawDesign(context, picture, slot, rect, { acrossInch, downInch, unit });
    else drawEmptySlot(context, rect, isTarget, picture === undefined ? 'loading…' : 'tap to upload');
    // Comes after the design, which would otherwise cover the number. People count slots from 1.
    drawFrame(context, rect, index + 1, isTarget, unit);
  }
}

function drawDesign(
  context: CanvasRenderingContext2D,
  picture: ImageBitmap,
  { size, rotation }: Slot,
  { xPx, yPx, wPx, hPx }: SlotRect,
  { acrossInch, downInch, unit }: { acrossInch: number; downInch: number; unit: number },
): void {
  // With a size, the design keeps its measure in inches at the sheet's scale; without one, it is
  // stretched to fill the slot.
  const turned = size && rotatedSize(size, rotation);
  const drawn = turned
    ? { width: turned.wIn * acrossInch, height: turned.hIn * downInch }
    : { width: wPx, height: hPx };
  // The clip cuts off what is larger than the slot. Without `restore` it would stay in force and
  // hide the slots drawn later.
  context.save();
  context.beginPath();
  context.rect(xPx, yPx, wPx, hPx);
  context.clip();
  // Centres the design. One 500 pixels wide in a slot of 400 starts 50 to the left, so the clip
  // takes 50 from either side.
  const x = xPx + (wPx - drawn.width) / 2;
  const y = yPx + (hPx - drawn.height) / 2;
  drawTurned(context, picture, turnedBy(UPRIGHT, rotation), { x, y, ...drawn });
  context.restore();
  if (rotation) {
    // 26 wide and starting 29 from the right edge, which leaves 3 units free, as on the left of
    // the number.
    drawMark(context, `${rotation}°`, xPx + wPx - 29 * unit, yPx + 3 * unit, 26 * unit, 'rgba(0,0,0,0.5)', unit);
  }
}

function drawEmptySlot(context: CanvasRenderingContext2D, rect: SlotRect, isTarget: boolean, hint: string): void {
  const { xPx, yPx, wPx, hPx } = rect;
  const { label, colour, tint } = SLOT_TYPES[rect.slotType];
  const middle = xPx + wPx / 2;
  context.fillStyle = isTarget ? 'rgba(99,102,241,0.18)' : tint;
  context.fillRect(xPx, yPx, wPx, hPx);
  context.textAlign = 'center';
  context.textBaseline = 'middle';
  context.fillStyle = colour;
  // Grows with the slot but stays legible: 200 pixels of width give 14, and 100 would give 7, so 8
  // is used.
  context.font = `bold ${Math.max(8, 0.07 * wPx)}px monospace`;
  context.fillText(label, middle, yPx + 0.42 * hPx);
  context.fillStyle = '#6b7280';
  context.font = `${Math.max(7, 0.048 * wPx)}px monospace`;
  context.fillText(hint, middle, yPx + 0.6 * hPx);
}

function drawFrame(
  context: CanvasRenderingContext2D,
  { xPx, yPx, wPx, hPx }: SlotRect,
  number: number,
  isTarget: boolean,
  unit: number,
): void {
  context.strokeStyle = isTarget ? INDIGO : 'rgba(107,114,128,0.4)';
  context.lineWidth = (isTarget ? 1.5 : 0.6) * unit;
  // A stroke lies half on either side of its path, so the inset of half a pixel keeps a line one
  // pixel wide within the slot.
  context.strokeRect(xPx + 0.5, yPx + 0.5, wPx - 1, hPx - 1);
  const ground = isTarget ? INDIGO : 'rgba(0,0,0,0.45)';
  drawMark(context, String(number), xPx + 3 * unit, yPx + 3 * unit, 16 * unit, ground, unit);
}

function drawMark(
  context: CanvasRenderingContext2D,
  text: string,
  x: number,
  y: number,
  width: number,
  ground: string,
  unit: number,
): void {
  context.fillStyle = ground;
  context.fillRect(x, y, width, 13 * unit);
  context.textAlign = 'center';
  context.textBaseline = 'middle';
  context.fillStyle = '#ffffff';
  context.font = `bold ${8 * unit}px monospace`;
  context.fillText(text, x + width / 2, y + 6.5 * unit);
}
