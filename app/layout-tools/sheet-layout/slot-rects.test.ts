/*
 * Checks the slot geometry in inches against the sheet's margins and against worked lengths, then
 * checks that the print is the same layout at 600 dots per inch.
 */
import { expect, test } from 'vitest';
import { SHEET_SIZES } from './sheets.ts';
import { findPattern, SLOT_PATTERNS, type SlotPattern } from './slot-patterns.ts';
import { slotsInInches, slotsInPrint } from './slot-rects.ts';

const named = (id: string) => findPattern(id) as SlotPattern;

// A gap of 0 shows the bare proportions; the others show that gaps come out of the slots and not
// out of the margins.
test.each([0, 2, 3.5])('every pattern fills the usable area of its sheet exactly, with gaps of %s mm', (gapMm) => {
  for (const pattern of SLOT_PATTERNS) {
    const { widthIn, heightIn, marginIn } = SHEET_SIZES[pattern.sheetSize];
    const slots = slotsInInches(pattern, gapMm);
    expect(slots).toHaveLength(pattern.totalSlots);
    expect(slots[0]).toMatchObject({ xPx: marginIn, yPx: marginIn });
    for (const [index, slot] of slots.entries()) {
      const next = slots[index + 1];
      // After the very last slot `next` is undefined, which also counts as the end of a row.
      const isLastOfRow = next?.row !== slot.row;
      const end = isLastOfRow ? widthIn - marginIn : (next?.xPx ?? 0) - gapMm / 25.4;
      expect(slot.xPx + slot.wPx).toBeCloseTo(end, 9);
    }
    const last = slots.at(-1);
    expect((last?.yPx ?? 0) + (last?.hPx ?? 0)).toBeCloseTo(heightIn - marginIn, 9);
  }
});

// With 2 mm, a gap is 0.0787 inches. Four small slots share three gaps, so each is 5.5 − 3 ×
// 0.0787 / 4 = 5.4409 wide.
test.each([
  ['18x23_8S', 5, { xPx: 6.0197, yPx: 9.0394, wPx: 5.4409, hPx: 8.4606 }],
  ['18x23_3M_2S_1L', 3, { wPx: 5.4475 }],
  ['18x23_3M_2S_1L', 5, { wPx: 10.9475 }],
  ['18x23_2XL', 0, { hPx: 17 }],
])('the slots of %s share the gaps: slot %i', (id, index, expected) => {
  const slot = slotsInInches(named(id), 2)[index];
  for (const [side, length] of Object.entries(expected)) {
    expect(slot?.[side as 'xPx']).toBeCloseTo(length, 4);
  }
});

test('the print has 600 dots for every inch of the sheet', () => {
  const pattern = named('19x25_6M');
  const inches = slotsInInches(pattern, 3);
  for (const [index, slot] of slotsInPrint(pattern, 3).entries()) {
    expect(slot.xPx / 600).toBeCloseTo(inches[index]?.xPx ?? 0, 9);
    expect(slot.hPx / 600).toBeCloseTo(inches[index]?.hPx ?? 0, 9);
  }
});
