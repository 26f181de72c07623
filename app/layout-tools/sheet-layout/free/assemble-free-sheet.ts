/*
 * Has the worker cut each layer's window out of its picture at print resolution, then sends the
 * images with their places in inches to the service, which returns the finished sheet.
 */
import { inWorker } from '#app/layout-tools/image-kit/in-worker.ts';
import { PRINT_DPI } from '#app/layout-tools/image-kit/lengths.ts';
import { turnedSize } from '#app/layout-tools/image-kit/turning.ts';
import { downloadSheet } from '../download-sheet.ts';
import type { SheetSizeKey } from '../sheets.ts';
import { type FreeLayer, windowOf } from './layers.ts';

/** Prints a free layout to a file. The service lays the images over each other in their order. */
export async function assembleFreeSheet(
  sheetSize: SheetSizeKey,
  layers: readonly FreeLayer[],
  fileName: string,
): Promise<void> {
  const form = new FormData();
  const parts = layers.map((layer) => {
    const { bmp, turn } = layer;
    return { id: bmp.id, part: windowOf(layer, bmp), turn, size: printPixels(layer) };
  });
  for (const [index, image] of (await inWorker('printParts', parts)).entries()) {
    form.append('layers', image, `layer_${index}.jpg`);
  }
  // Images and placements are paired by position, so both must keep the order of `layers`.
  const placements = layers.map(({ xIn, yIn, wIn, hIn }) => ({ xIn, yIn, wIn, hIn }));
  form.append('placements', JSON.stringify(placements));
  await downloadSheet(`/sheet-layout/assemble-free?sheetSize=${encodeURIComponent(sheetSize)}`, form, fileName);
}

/** As many pixels as the window has, but no more than the press prints. */
export function printPixels(layer: FreeLayer): { width: number; height: number } {
  const window = turnedSize(windowOf(layer, layer.bmp), layer.turn.degrees);
  const width = wholePixels(window.width);
  const height = wholePixels(window.height);
  // One scale for both sides keeps the window's proportions, and 1 as the limit never enlarges:
  // 300 pixels on 4 inches could grow eightfold but stay 300.
  const scale = Math.min(1, (PRINT_DPI * layer.wIn) / width, (PRINT_DPI * layer.hIn) / height);
  return { width: wholePixels(width * scale), height: wholePixels(height * scale) };
}

/**
 * At least 1, as a thin sliver would otherwise round to no pixels.
 */
function wholePixels(length: number): number {
  return Math.max(1, Math.round(length));
}
