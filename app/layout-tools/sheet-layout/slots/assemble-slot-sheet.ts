import { findChanged } from '#app/layout-tools/image-kit/changed-files.ts';
import { inWorker } from '#app/layout-tools/image-kit/in-worker.ts';
import { PRINT_DPI } from '#app/layout-tools/image-kit/lengths.ts';
import { rotatedSize } from '../design-sizes.ts';
import { downloadSheet } from '../download-sheet.ts';
import type { SlotPattern } from '../slot-patterns.ts';
import { type SlotRect, slotsInPrint } from '../slot-rects.ts';
import { chosenDesigns, type Slot } from './slot-sheet.ts';

/** Prints a slot sheet to a file, one design after another: a large slot takes hundreds of megabytes. */
export async function assembleSlotSheet(
  pattern: SlotPattern,
  gapMm: number,
  slots: readonly Slot[],
  fileName: string,
): Promise<void> {
  const changed = await findChanged(chosenDesigns(slots));
  if (changed) throw new Error(changed);
  const redrawn = slots.flatMap(({ design, rotation, size }) => (design && (rotation || size) ? design : []));
  const images = new FormData();
  for (const [index, rect] of slotsInPrint(pattern, gapMm).entries()) {
    const slot = slots[index];
    // The service knows the slot by the number in the name.
    if (slot?.design) images.append('slots', await imageFor(slot, slot.design, rect, redrawn), `slot_${index}.jpg`);
  }
  await downloadSheet(`/sheet-layout/assemble?patternId=${pattern.id}&gapMm=${gapMm}`, images, fileName);
}

/** `redrawn` are the designs that the browser turns or sizes. */
async function imageFor(
  { size, rotation }: Slot,
  design: File,
  { wPx, hPx }: SlotRect,
  redrawn: readonly File[],
): Promise<Blob> {
  if (size) {
    const { wIn, hIn } = rotatedSize(size, rotation);
    const slot = { width: Math.round(wPx), height: Math.round(hPx) };
    const drawn = { width: Math.round(wIn * PRINT_DPI), height: Math.round(hIn * PRINT_DPI) };
    return inWorker('fitImageInBox', design, slot, drawn, rotation);
  }
  if (rotation) return inWorker('rotateImageBlob', design, rotation);
  // The service gives a CMYK photo other colours than the browser. Side by side, both must be the same.
  return (await inWorker('isCmykPhotoAmong', design, redrawn)) ? inWorker('redrawImage', design) : design;
}
