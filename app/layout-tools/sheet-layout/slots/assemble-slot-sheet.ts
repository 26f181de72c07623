import { inWorker } from '#app/layout-tools/image-kit/in-worker.ts';
import { rotatedSize } from '../design-sizes.ts';
import { downloadSheet } from '../download-sheet.ts';
import { PRINT_DPI } from '../sheets.ts';
import type { SlotPattern } from '../slot-patterns.ts';
import { type SlotRect, slotsInPrint } from '../slot-rects.ts';
import type { Slot } from './slot-sheet.ts';

/** Prints a slot sheet to a file, one design after another: a large slot takes hundreds of megabytes. */
export async function assembleSlotSheet(
  pattern: SlotPattern,
  gapMm: number,
  slots: readonly Slot[],
  fileName: string,
): Promise<void> {
  const images = new FormData();
  for (const [index, rect] of slotsInPrint(pattern, gapMm).entries()) {
    const slot = slots[index];
    // The service knows the slot by the number in the name.
    if (slot?.design) images.append('slots', await imageFor(slot, slot.design, rect), `slot_${index}.jpg`);
  }
  await downloadSheet(`/sheet-layout/assemble?patternId=${pattern.id}&gapMm=${gapMm}`, images, fileName);
}

async function imageFor({ size, rotation }: Slot, design: File, { wPx, hPx }: SlotRect): Promise<Blob> {
  if (size) {
    const { wIn, hIn } = rotatedSize(size, rotation);
    const slot = { width: Math.round(wPx), height: Math.round(hPx) };
    const drawn = { width: Math.round(wIn * PRINT_DPI), height: Math.round(hIn * PRINT_DPI) };
    return inWorker('fitImageInBox', design, slot, drawn, rotation);
  }
  if (rotation) return inWorker('rotateImageBlob', design, rotation);
  await checkReadable(design);
  return design;
}

/** A file that was written anew since it was chosen would end the request as if the service were out of reach. */
async function checkReadable(design: File): Promise<void> {
  try {
    await design.slice(0, 1).arrayBuffer();
  } catch {
    throw new Error('Could not read a design image');
  }
}
