/*
 * Shows the laid out sheet on a canvas, under a legend that depends on the mode. React sets the
 * size of the canvas, then a layout effect draws on it through `drawPreview`, again for each new
 * sheet object. If previews of designs are missing, the drawing waits until all of them are
 * loaded.
 */
import { useLayoutEffect, useRef } from 'react';
import { loadPreview, previewOf } from '#app/layout-tools/image-kit/design-previews.ts';
import { drawPreview, previewSize } from './draw-preview.ts';
import type { StickerSheet } from './sheet.ts';

/** The sheet as it prints, with the lines along which it is cut. */
export function StickerPreview({ sheet }: { sheet: StickerSheet }) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const { width, height } = previewSize(sheet.page);
  const isMarked = sheet.mode !== 'CUSTOM' && sheet.mode !== 'SHEET';

  // A canvas is emptied when its width or height is set. A layout effect runs before the browser
  // paints, so with all previews at hand no blank canvas shows in between.
  useLayoutEffect(() => {
    const context = canvas.current?.getContext('2d');
    if (!context) return;
    const designs = [sheet.main, ...sheet.extras.map(({ file }) => file)];
    // Looks the previews up when it is called, so after loading it finds those that were missing.
    const draw = () =>
      drawPreview(
        context,
        sheet,
        designs.map((design) => design && previewOf(design)),
      );
    const missing = designs.filter((design) => design !== null && previewOf(design) === undefined) as File[];
    if (missing.length === 0) return draw();
    // Only the newest drawing may stand in the end.
    let isNewest = true;
    Promise.all(missing.map(loadPreview)).then(() => isNewest && draw());
    return () => {
      isNewest = false;
    };
  }, [sheet]);

  // The canvas is sized by its width: with a ratio of 2/3 in a window 1000px high, (1000 - 130) *
  // 2/3 = 580px.
  return (
    <section
      aria-label="Live Preview"
      className="flex min-w-0 flex-col gap-2 desk:sticky desk:top-[calc(var(--page-top)+1rem)]"
    >
      <div className="flex flex-wrap items-center gap-x-4 gap-y-1 text-slate-600 text-xs">
        <h2 className="font-semibold text-base text-slate-900">Live Preview</h2>
        {isMarked && (
          <>
            <span className="flex items-center gap-1.5">
              <i aria-hidden className="w-4 border-red-500 border-t-2" /> Cut line
            </span>
            <span className="flex items-center gap-1.5">
              <i aria-hidden className="size-2 rounded-full bg-slate-800" /> Corner mark
            </span>
          </>
        )}
        {sheet.main && (
          <span className="flex items-center gap-1.5">
            <i aria-hidden className="size-2 rounded-full bg-emerald-600" /> Design loaded
          </span>
        )}
      </div>
      <canvas
        ref={canvas}
        width={width}
        height={height}
        role="img"
        aria-label="Preview of the sheet"
        className="mx-auto h-auto max-w-full bg-white shadow-md"
        // As high as the window lets it be, in its own proportions.
        style={{ width: `calc(max(360px, 100dvh - 130px) * ${width / height})` }}
      />
    </section>
  );
}
