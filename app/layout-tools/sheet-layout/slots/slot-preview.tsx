/*
 * Draws the sheet on a canvas and turns a press on it into the index of a slot. Drawing and hit
 * test use the same rectangles, so a press lands on what is seen. A first drawing is made with the
 * previews at hand, and further ones follow as the rest load.
 */
import { useLayoutEffect, useMemo, useRef } from 'react';
import { loadPreview, previewOf } from '#app/layout-tools/image-kit/design-previews.ts';
import { SHEET_SIZES } from '../sheets.ts';
import { computeSlotRects } from '../slot-rects.ts';
import { drawSlotSheet } from './draw-slot-sheet.ts';
import type { SlotSheet } from './slot-sheet.ts';

/**
 * Pixels of the drawing, not of its display. A sheet of 18 × 23 inches gets a height of 1400 × 23
 * / 18, rounded to 1789.
 */
const WIDTH = 1400;

type SlotPreviewProps = { sheet: SlotSheet; onPick: (index: number) => void };

/** The sheet as it prints. A press on a slot chooses its design. */
export function SlotPreview({ sheet, onPick }: SlotPreviewProps) {
  const { pattern, slots, gapMm, target } = sheet;
  const canvas = useRef<HTMLCanvasElement>(null);
  const { widthIn, heightIn } = SHEET_SIZES[sheet.sheetSize];
  const height = Math.round((WIDTH * heightIn) / widthIn);
  // A new array on each render would restart the effect below, which depends on it.
  const rects = useMemo(
    () => (pattern ? computeSlotRects(pattern, WIDTH, height, gapMm) : []),
    [pattern, height, gapMm],
  );

  // A canvas loses its picture when its height is set, so it is drawn again before the browser
  // paints.
  useLayoutEffect(() => {
    const context = canvas.current?.getContext('2d');
    if (!pattern || !context) return;
    const draw = () => drawSlotSheet(context, { pattern, rects, slots, target, pictureOf: previewOf });
    draw();
    // Designs come in one by one, and only to the newest drawing.
    let isNewest = true;
    const drawLoaded = async () => {
      for (const { design } of slots) {
        if (!design || previewOf(design) !== undefined) continue;
        await loadPreview(design);
        if (!isNewest) return;
        draw();
      }
    };
    drawLoaded();
    return () => {
      isNewest = false;
    };
  }, [pattern, rects, slots, target]);

  if (!pattern) {
    return (
      <div className="sheet-layout-preview text-slate-500">
        <p aria-hidden className="text-5xl">
          📐
        </p>
        <p className="font-medium text-slate-700">Select sheet size + layout</p>
        <p>Preview will appear here</p>
      </div>
    );
  }
  return (
    <div className="sheet-layout-preview">
      <canvas
        ref={canvas}
        width={WIDTH}
        height={height}
        aria-label="Preview of the sheet"
        className="cursor-crosshair"
        onClick={({ currentTarget, clientX, clientY }) => {
          // Display pixels become drawing pixels: on a canvas shown 700 wide, 350 from its left
          // edge is x = 700.
          const shown = currentTarget.getBoundingClientRect();
          const x = ((clientX - shown.left) * WIDTH) / shown.width;
          const y = ((clientY - shown.top) * height) / shown.height;
          // Edges count as inside, so on a shared edge the lower index wins. A press in a gap
          // finds -1 and does nothing.
          const index = rects.findIndex(
            ({ xPx, yPx, wPx, hPx }) => x >= xPx && x <= xPx + wPx && y >= yPx && y <= yPx + hPx,
          );
          if (index >= 0) onPick(index);
        }}
      />
    </div>
  );
}
