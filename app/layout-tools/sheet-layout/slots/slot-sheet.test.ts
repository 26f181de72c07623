import { expect, test } from 'vitest';
import { findPattern, type SlotPattern } from '../slot-patterns.ts';
import { slotsInInches } from '../slot-rects.ts';
import type { SavedSheet } from './saved-sheets.ts';
import { EMPTY_SLOT, isCropped, keptSlots, openedSlots, type Slot } from './slot-sheet.ts';

const eightSmall = findPattern('18x23_8S') as SlotPattern;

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
  const opened = openedSlots({ ...record, rotations: [270, 45] }, eightSmall);
  expect(opened).toHaveLength(8);
  expect(opened[0]).toMatchObject({ rotation: 270, size: { wIn: 3.5, hIn: 2 } });
  expect(opened[0]?.design).toMatchObject({ name: 'card.png', type: 'image/png', size: 6 });
  expect(opened[1]).toEqual(EMPTY_SLOT);
});
