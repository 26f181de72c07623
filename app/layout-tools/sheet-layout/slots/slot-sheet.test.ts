/*
 * Checks the rules of the slot sheet: when a design counts as cropped, what survives saving and
 * reopening, and when slots outlive a change of pattern or sheet size. The tests use real patterns
 * and no database.
 */
import { expect, test } from 'vitest';
import { findPattern, type SlotPattern } from '../slot-patterns.ts';
import { slotsInInches } from '../slot-rects.ts';
import type { SavedSheet } from './saved-sheets.ts';
import {
  EMPTY_SLOT,
  isCropped,
  keptSlots,
  NEW_SHEET,
  openedSheet,
  type Slot,
  withPattern,
  withSheetSize,
  withSlot,
} from './slot-sheet.ts';

const eightSmall = findPattern('18x23_8S') as SlotPattern;

// The limit is 5.5 + 0.001, so 5.502 is cropped. A size of 8.5 × 5.5 is too wide as it lies, but
// turned by 270 it fits exactly.
test.each<[Partial<Slot>, boolean]>([
  [{ size: null, rotation: 90 }, false],
  [{ size: { wIn: 5.5, hIn: 8.5 } }, false],
  [{ size: { wIn: 5.502, hIn: 8.5 } }, true],
  [{ size: { wIn: 8.5, hIn: 5.5 } }, true],
  [{ size: { wIn: 8.5, hIn: 5.5 }, rotation: 270 }, false],
])('%j is cropped in a slot of 5.5 × 8.5 in: %s', (slot, cropped) => {
  const [rect] = slotsInInches(eightSmall, 0);
  expect(rect && isCropped({ ...EMPTY_SLOT, ...slot }, rect)).toBe(cropped);
});

test('kept slots open as they were, and what a record lacks as in an empty slot', () => {
  const design = new File(['pixels'], 'card.png', { type: 'image/png' });
  const slots: Slot[] = [{ design, rotation: 270, size: { wIn: 3.5, hIn: 2 } }, EMPTY_SLOT];
  const record = {
    ...keptSlots(slots),
    sizes: [
      { wIn: 3.5, hIn: 2 },
      { wIn: 99, hIn: 2 },
    ],
  } as SavedSheet;
  // Slot 2 has a width of 99 and a turn of 45, both refused, and the record has no entries for
  // slots 3 to 8.
  const opened = openedSheet({ ...record, rotations: [270, 45] }, eightSmall).slots;
  expect(opened).toHaveLength(8);
  expect(opened[0]).toMatchObject({ rotation: 270, size: { wIn: 3.5, hIn: 2 } });
  expect(opened[0]?.design).toMatchObject({ name: 'card.png', type: 'image/png', size: 6 });
  expect(opened[1]).toEqual(EMPTY_SLOT);
});

test('slots belong to their pattern', () => {
  const design = new File(['pixels'], 'card.png');
  const filled = withSlot(withPattern(NEW_SHEET, eightSmall), 7, { design, rotation: 90 });
  // toBe asks for the very same array, not an equal one.
  expect(withPattern(filled, eightSmall).slots).toBe(filled.slots);

  const elsewhere = withSheetSize(filled, '19x25');
  expect(elsewhere.pattern).toBeNull();
  // No other pattern was chosen in between, so the designs are still there.
  expect(withPattern(withSheetSize(elsewhere, '18x23'), eightSmall).slots).toBe(filled.slots);
  const fourLarge = findPattern('19x25_4L') as SlotPattern;
  expect(withPattern(elsewhere, fourLarge).slots).toEqual(Array(4).fill(EMPTY_SLOT));
});
