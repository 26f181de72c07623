import { isValidDesignSize, type PrintSize, rotatedSize, sizeKey } from '../design-sizes.ts';
import type { SheetSizeKey } from '../sheets.ts';
import type { SlotPattern } from '../slot-patterns.ts';
import type { SlotRect } from '../slot-rects.ts';
import type { SavedSheet } from './saved-sheets.ts';

/** A slot sheet as it is put together on the screen. */
export type SlotSheet = {
  sheetSize: SheetSizeKey;
  /** None after a press on a sheet size. */
  pattern: SlotPattern | null;
  /** The pattern that the slots belong to: chosen again, it still has its designs. */
  filledPattern: SlotPattern | null;
  slots: readonly Slot[];
  gapMm: number;
  /** The slot into which the next chosen file goes. */
  target: number | null;
};

export const NEW_SHEET: SlotSheet = {
  sheetSize: '18x23',
  pattern: null,
  filledPattern: null,
  slots: [],
  gapMm: 2,
  target: null,
};

export function withSheetSize(sheet: SlotSheet, sheetSize: SheetSizeKey): SlotSheet {
  return { ...sheet, sheetSize, pattern: null };
}

export function withPattern(sheet: SlotSheet, pattern: SlotPattern): SlotSheet {
  if (pattern === sheet.filledPattern) return { ...sheet, pattern };
  return { ...sheet, pattern, filledPattern: pattern, slots: emptySlots(pattern), target: null };
}

export function withSlot(sheet: SlotSheet, index: number, changed: Partial<Slot>): SlotSheet {
  return { ...sheet, slots: sheet.slots.map((slot, at) => (at === index ? { ...slot, ...changed } : slot)) };
}

/** Degrees clockwise. */
export const SLOT_ROTATIONS = [0, 90, 180, 270] as const;
export type SlotRotation = (typeof SLOT_ROTATIONS)[number];

export const GAP_CHOICES_MM = [0, 1, 2, 3, 5] as const;
export const MAX_GAP_MM = 20;

/** What stands in one slot of a sheet. */
export type Slot = {
  design: File | null;
  rotation: SlotRotation;
  /** The size at which the design prints; null stretches it over the slot. */
  size: PrintSize | null;
};

export const EMPTY_SLOT: Slot = { design: null, rotation: 0, size: null };

function emptySlots({ totalSlots }: SlotPattern): Slot[] {
  return Array.from({ length: totalSlots }, () => EMPTY_SLOT);
}

/** Whether the edges of a design fall outside its slot, given in inches. */
export function isCropped({ size, rotation }: Slot, { wPx, hPx }: SlotRect): boolean {
  if (!size) return false;
  const turned = rotatedSize(size, rotation);
  return turned.wIn > wPx + ROUNDING_IN || turned.hIn > hPx + ROUNDING_IN;
}

const ROUNDING_IN = 0.001;

export function chosenDesigns(slots: readonly Slot[]): { file: File; place: string }[] {
  return slots.flatMap(({ design }, index) => (design ? [{ file: design, place: `Slot ${index + 1}` }] : []));
}

/** Whether a sheet prints as another one. What was turned and turned back is no change. */
export function printsAs(sheet: SlotSheet, other: SlotSheet): boolean {
  return (
    sheet.filledPattern === other.filledPattern &&
    sheet.gapMm === other.gapMm &&
    sheet.slots.every(({ design, rotation, size }, index) => {
      const slot = other.slots[index];
      return design === slot?.design && rotation === slot.rotation && sizeKey(size) === sizeKey(slot.size);
    })
  );
}

/** The slots as the device keeps them. */
export function keptSlots(slots: readonly Slot[]): Pick<SavedSheet, 'rotations' | 'sizes' | 'slots'> {
  return {
    rotations: slots.map(({ rotation }) => rotation),
    sizes: slots.map(({ size }) => size),
    slots: slots.map(
      ({ design }) => design && { fileName: design.name, type: design.type || 'image/jpeg', blob: design },
    ),
  };
}

/** A kept sheet as it was. What its record lacks stands as in an empty slot. */
export function openedSheet(record: SavedSheet, pattern: SlotPattern): SlotSheet {
  const slots = emptySlots(pattern).map((_, index): Slot => {
    const kept = record.slots[index];
    const size = record.sizes[index];
    return {
      design: kept?.blob ? new File([kept.blob], kept.fileName, { type: kept.type || 'image/jpeg' }) : null,
      rotation: SLOT_ROTATIONS.find((rotation) => rotation === record.rotations[index]) ?? 0,
      size: isValidDesignSize(size) ? { wIn: size.wIn, hIn: size.hIn } : null,
    };
  });
  const { sheetSize } = pattern;
  return { sheetSize, pattern, filledPattern: pattern, slots, gapMm: record.gapMm, target: null };
}
