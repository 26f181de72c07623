/*
 * Paints a sticker sheet on a canvas for the screen. `previewSize` turns a page into pixel
 * dimensions, and `drawPreview` reads its scale back from the canvas width, so the canvas must
 * have the proportions of the page. The walk over the cells belongs to `drawStickerSheet`; the
 * callbacks here turn its points into pixels and paint in the order in which they are called.
 */
import { type Box, drawStickerSheet, MARK_COLOR, type Outline } from './draw-sheet.ts';
import { drawnSize, fontOf } from './printed-line.ts';
import type { StickerSheet } from './sheet.ts';

const LONGEST_SIDE_PX = 600;

/**
 * A page of 864 × 1296 points has a scale of 600 / 1296 and becomes 400 × 600 pixels. The least
 * side of 1 keeps a very narrow page from rounding to a canvas with no width.
 */
export function previewSize({ width, height }: StickerSheet['page']): { width: number; height: number } {
  const scale = LONGEST_SIDE_PX / Math.max(width, height);
  return { width: Math.max(1, Math.round(width * scale)), height: Math.max(1, Math.round(height * scale)) };
}

const CUT_RED = 'rgb(220 38 38 / 0.6)';
const CUT_LINE_PX = 0.8;

/** `pictures` has the main design first, then the further ones; null is one that shows nothing. */
export function drawPreview(
  context: CanvasRenderingContext2D,
  sheet: StickerSheet,
  pictures: readonly (ImageBitmap | null | undefined)[],
): void {
  const { canvas } = context;
  const scale = canvas.width / sheet.page.width;
  // Sizes below zero become 0. They arise when a stroke is wider than its sticker, since the inset
  // box then has a negative width.
  const scaled = (box: Box) =>
    [box.x * scale, box.y * scale, Math.max(0, box.width * scale), Math.max(0, box.height * scale)] as const;
  const trace = (outline: Outline) => {
    const [x, y, width, height] = scaled(outline);
    context.beginPath();
    if (outline.isRound) {
      context.ellipse(x + width / 2, y + height / 2, width / 2, height / 2, 0, 0, 2 * Math.PI);
    } else context.roundRect(x, y, width, height, outline.radius * scale);
  };

  // The white paper also covers whatever an earlier call left on the canvas.
  context.fillStyle = '#ffffff';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.imageSmoothingQuality = 'high';

  drawStickerSheet(sheet, {
    cutLine: (box) => {
      context.strokeStyle = CUT_RED;
      context.lineWidth = CUT_LINE_PX;
      context.strokeRect(...scaled(box));
    },
    design: (index, box, clips) => {
      context.save();
      // Each clip narrows the one before, so the picture shows only where all of them overlap. The
      // restore below lifts them again, or the next cell would be cut to this one.
      for (const clip of clips) {
        trace(clip);
        context.clip();
      }
      // The main design has index -1 and stands at 0 in `pictures`, so every index moves up by
      // one.
      const picture = pictures[index + 1];
      if (picture) context.drawImage(picture, ...scaled(box));
      else {
        context.fillStyle = 'rgb(99 102 241 / 0.08)';
        context.fillRect(...scaled(box));
        context.strokeStyle = 'rgb(99 102 241 / 0.35)';
        context.lineWidth = 0.5;
        context.strokeRect(...scaled(box));
      }
      context.restore();
    },
    cutShape: (outline) => {
      trace(outline);
      context.strokeStyle = CUT_RED;
      context.lineWidth = CUT_LINE_PX;
      context.stroke();
    },
    stroke: (box, width, color) => {
      context.strokeStyle = color;
      context.lineWidth = width * scale;
      context.strokeRect(...scaled(box));
    },
    line: (line) => {
      const [weight, faces] = fontOf(line.font).preview;
      const setSize = (size: number) => {
        context.font = `${weight} ${size * scale}px ${faces}`;
      };
      // The text is measured at its full size first, because `drawnSize` takes that width, in
      // points; the font is then set again to the size it returns.
      setSize(line.size);
      setSize(drawnSize(line, context.measureText(line.text).width / scale));
      context.fillStyle = line.color;
      context.textAlign = 'center';
      context.textBaseline = 'middle';
      context.fillText(line.text, line.x * scale, line.y * scale);
    },
    marks: ({ dots, radius, bar }) => {
      context.fillStyle = `rgb(${MARK_COLOR.join(' ')})`;
      for (const [x, y] of dots) {
        context.beginPath();
        context.arc(x * scale, y * scale, radius * scale, 0, 2 * Math.PI);
        context.fill();
      }
      context.fillRect(...scaled(bar));
    },
  });

  // Comes last so that no sticker covers the page edge. The half pixel puts the 1 px line fully on
  // the outermost pixels instead of across the canvas border.
  context.strokeStyle = '#d1d5db';
  context.lineWidth = 1;
  context.strokeRect(0.5, 0.5, canvas.width - 1, canvas.height - 1);
}
