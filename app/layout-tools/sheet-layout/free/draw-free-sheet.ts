/*
 * Paints the whole sheet anew on each call: paper and margin, the layers from the bottom up, then
 * the marks of the selected one. Layers are kept in inches and become pixels only here, through
 * `inch`. The two piles outlive a call and take the layers below and above the selected one, which
 * is itself drawn directly between them.
 */
import { type Drawing, viewOf } from '#app/layout-tools/image-kit/pictures.ts';
import { drawTurned, turnedSize } from '#app/layout-tools/image-kit/turning.ts';
import { formatDesignSize } from '../design-sizes.ts';
import type { SheetSpec } from '../sheets.ts';
import { handlePoint, RESIZE_HANDLES, type Tool } from './handles.ts';
import { type FreeLayer, wholeFrame, windowOf, withoutCrop } from './layers.ts';
import type { Pile } from './pile.ts';

type FreeDrawing = {
  /** What the last drawing left for this one. */
  below: Pile;
  above: Pile;
  sheet: SheetSpec;
  layers: readonly FreeLayer[];
  /**
   * Must be the very object that is in `layers`, since its place is found by identity.
   */
  selected: FreeLayer | undefined;
  tool: Tool;
};

/** Pixels of the drawing's width; phones and windows show it smaller. */
export const DRAWING_WIDTH = 1400;

export function drawFreeSheet(context: CanvasRenderingContext2D, drawing: FreeDrawing): void {
  const { sheet, layers, selected, tool } = drawing;
  const { width, height } = context.canvas;
  const inch = width / sheet.widthIn;
  /** Marks and letters grow with the drawing. */
  const unit = width / 900;

  context.fillStyle = '#ffffff';
  context.fillRect(0, 0, width, height);
  context.strokeStyle = '#cbd5e1';
  context.lineWidth = unit;
  context.setLineDash([6 * unit, 4 * unit]);
  context.strokeRect(sheet.marginIn * inch, sheet.marginIn * inch, sheet.usableW * inch, sheet.usableH * inch);
  // Else the frame and handles of the selection would be dashed too.
  context.setLineDash([]);

  const draw = (on: Drawing, layer: FreeLayer) => drawWindow(on, layer, inch);
  // With nothing selected the place is past the end, so the lower pile gets every layer and the
  // upper one none. While a layer is dragged only that one is replaced, and both slices hold the
  // same layers as before.
  const place = selected ? layers.indexOf(selected) : layers.length;
  drawing.below.show(context, layers.slice(0, place), draw);
  if (selected) draw(context, selected);
  drawing.above.show(context, layers.slice(place + 1), draw);

  if (layers.length === 0) {
    context.fillStyle = '#6b7280';
    context.font = `${14 * unit}px monospace`;
    context.textAlign = 'center';
    const hint = 'Add designs to start — each one becomes a layer you can move, resize, crop and fill';
    // The last argument squeezes the hint if it would be wider than the sheet.
    context.fillText(hint, width / 2, height / 2, width);
  }
  if (selected) drawSelection(context, selected, tool, inch, unit);
}

function drawWindow(context: Drawing, layer: FreeLayer, inch: number): void {
  const { bmp, turn, xIn, yIn, wIn, hIn } = layer;
  const whole = wholeFrame(layer);
  // The view is chosen by the whole picture, not its window, because a view holds all of it. Views
  // aren't turned, so a quarter turn shown 200×100 asks for one of 100×200.
  const shown = turnedSize({ width: whole.wIn * inch, height: whole.hIn * inch }, turn.degrees);
  const view = viewOf(bmp, shown.width, shown.height);
  const frame = { x: xIn * inch, y: yIn * inch, width: wIn * inch, height: hIn * inch };
  // The window is measured in the pixels of the chosen view, which may be smaller than the
  // picture.
  drawTurned(context, view, turn, frame, windowOf(layer, view));
}

function drawSelection(
  context: CanvasRenderingContext2D,
  layer: FreeLayer,
  tool: Tool,
  inch: number,
  unit: number,
): void {
  const { xIn, yIn, wIn, hIn } = layer;
  const accent = tool === 'crop' ? '#ea580c' : '#4f46e5';
  if (tool === 'crop') {
    // The trimmed parts show faintly, with the window at full strength over them. This comes after
    // the upper pile, so while cropping, the layer covers those above it.
    context.globalAlpha = 0.25;
    drawWindow(context, withoutCrop(layer), inch);
    context.globalAlpha = 1;
    drawWindow(context, layer, inch);
  }
  context.strokeStyle = accent;
  context.lineWidth = 1.5 * unit;
  context.strokeRect(xIn * inch, yIn * inch, wIn * inch, hIn * inch);
  // A press with the fill tool fills and never takes hold of a handle.
  if (tool !== 'fill') {
    const side = 10 * unit;
    context.fillStyle = '#ffffff';
    for (const handle of RESIZE_HANDLES) {
      const { x, y } = handlePoint(layer, handle);
      context.fillRect(x * inch - side / 2, y * inch - side / 2, side, side);
      context.strokeRect(x * inch - side / 2, y * inch - side / 2, side, side);
    }
  }
  context.fillStyle = accent;
  context.font = `bold ${10 * unit}px monospace`;
  context.textAlign = 'left';
  context.fillText(formatDesignSize(layer), xIn * inch, yIn * inch - 4 * unit);
}
