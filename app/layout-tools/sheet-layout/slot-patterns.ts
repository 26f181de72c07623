import type { SheetSizeKey } from './sheets.ts';

export type SlotTypeCode = 'SMALL_5_5x8_5' | 'MEDIUM_7_5x8_5' | 'LARGE_8_5x11' | 'XL_11x17';

type SlotType = {
  label: string;
  colour: string;
  /** The colour, thin enough to write on. */
  tint: string;
  /** Inches on an 18×23" sheet; elsewhere only their proportions count. */
  width: number;
  height: number;
};

export const SLOT_TYPES: Record<SlotTypeCode, SlotType> = {
  SMALL_5_5x8_5: { label: '5.5×8.5"', colour: '#4f46e5', tint: 'rgba(79,70,229,0.10)', width: 5.5, height: 8.5 },
  // Three of them fill 22 inches.
  MEDIUM_7_5x8_5: { label: '7.5×8.5"', colour: '#0891b2', tint: 'rgba(8,145,178,0.10)', width: 7.3333, height: 8.5 },
  LARGE_8_5x11: { label: '8.5×11"', colour: '#059669', tint: 'rgba(5,150,105,0.10)', width: 11, height: 8.5 },
  XL_11x17: { label: '11×17"', colour: '#d97706', tint: 'rgba(217,119,6,0.10)', width: 11, height: 17 },
};

/** One arrangement of slots on a press sheet. Slots count in reading order, from 0. */
export type SlotPattern = {
  id: string;
  label: string;
  sheetSize: SheetSizeKey;
  /** From top to bottom, each from left to right. */
  rows: readonly (readonly SlotTypeCode[])[];
  totalSlots: number;
  /** How many slots there are of each type, in the order in which the pattern names them. */
  slotCounts: readonly (readonly [SlotTypeCode, number])[];
};

const S = 'SMALL_5_5x8_5';
const M = 'MEDIUM_7_5x8_5';
const L = 'LARGE_8_5x11';
const XL = 'XL_11x17';

/** The service lays out its sheets by the same table: an id that it doesn't know prints nothing. */
export const SLOT_PATTERNS: readonly SlotPattern[] = [
  pattern('18x23', '8S', '8× Small (5.5×8.5)', [S, S, S, S], [S, S, S, S]),
  pattern('18x23', '6M', '6× Medium (7.5×8.5)', [M, M, M], [M, M, M]),
  pattern('18x23', '4L', '4× Large (8.5×11)', [L, L], [L, L]),
  pattern('18x23', '2XL', '2× XL (11×17)', [XL, XL]),
  pattern('18x23', '2L_4S', '2× Large + 4× Small', [L, L], [S, S, S, S]),
  pattern('18x23', '4S_2L', '4× Small + 2× Large', [S, S, S, S], [L, L]),
  pattern('18x23', '3M_4S', '3× Medium + 4× Small', [M, M, M], [S, S, S, S]),
  pattern('18x23', '4S_3M', '4× Small + 3× Medium', [S, S, S, S], [M, M, M]),
  pattern('18x23', '3M_2L', '3× Medium + 2× Large', [M, M, M], [L, L]),
  pattern('18x23', '3M_2S_1L', '3× Medium + 2× Small + 1× Large', [M, M, M], [S, S, L]),
  pattern('18x23', '2L_3M', '2× Large + 3× Medium', [L, L], [M, M, M]),
  pattern('18x23', '1L2S_x2', '2× (1 Large + 2 Small)', [L, S, S], [L, S, S]),
  pattern('18x23', '6S_1L', '6× Small + 1× Large', [S, S, S, S], [S, S, L]),
  pattern('19x25', '8S', '8× Small', [S, S, S, S], [S, S, S, S]),
  pattern('19x25', '6M', '6× Medium', [M, M, M], [M, M, M]),
  pattern('19x25', '4L', '4× Large', [L, L], [L, L]),
  pattern('19x25', '2XL', '2× XL (11×18")', [XL, XL]),
];

export function findPattern(id: string): SlotPattern | undefined {
  return SLOT_PATTERNS.find((known) => known.id === id);
}

function pattern(sheetSize: SheetSizeKey, name: string, label: string, ...rows: SlotTypeCode[][]): SlotPattern {
  const slots = rows.flat();
  const types = [...new Set(slots)];
  return {
    id: `${sheetSize}_${name}`,
    label,
    sheetSize,
    rows,
    totalSlots: slots.length,
    slotCounts: types.map((type) => [type, slots.filter((slot) => slot === type).length]),
  };
}
