import type { StickerGrid } from './fit-grid.ts';

/** The sheets of stickers that can be laid out. All lengths are points, from the top left corner of the page. */

type Size = { width: number; height: number };

export const PRESET_KEYS = ['KELVOR', 'SIZE_150', 'SIZE_175', 'SIZE_150_075', 'SIZE_100_075_Q100'] as const;
type PresetKey = (typeof PRESET_KEYS)[number];
export type StickerMode = PresetKey | 'CUSTOM' | 'SHEET' | 'TOYOCUT';

export function isPreset(mode: StickerMode): mode is PresetKey {
  return (PRESET_KEYS as readonly string[]).includes(mode);
}

export const PRESS_PAGE: Size = { width: 864, height: 1296 };
export const TOYOCUT_PAGE: Size = { width: 882, height: 1314 };

type StickerPreset = {
  label: string;
  page: Size;
  grid: StickerGrid;
};

/** Their cut boxes touch, and surround each design with a small white rim. */
export const STICKER_PRESETS: Record<PresetKey, StickerPreset> = {
  KELVOR: {
    label: '1X0.75 INCH',
    page: PRESS_PAGE,
    grid: touching(10, 21, 54, 50, [70, 50], [77, 56], [-3, -3]),
  },
  SIZE_150: {
    label: '1.5x1 INCH',
    page: PRESS_PAGE,
    grid: touching(7, 17, 45.35, 26.93, [102.92, 67.15], [108.02, 71.97], [-2.55, -2.41]),
  },
  SIZE_175: {
    label: '1.75x1.25 INCH',
    page: PRESS_PAGE,
    grid: touching(6, 14, 61.51, 43.65, [119.76, 81.35], [126.14, 87.45], [-3.19, -3.05]),
  },
  SIZE_150_075: {
    label: '1.5x0.75 INCH',
    page: PRESS_PAGE,
    grid: touching(7, 23, 56.55, 37.78, [102.9, 49.66], [108, 53.22], [-2.55, -1.78]),
  },
  SIZE_100_075_Q100: {
    label: '1X0.75 IN · 100 QTY',
    page: { width: 838.8, height: 666 },
    grid: touching(10, 10, 46.84, 54.65, [72, 54], [74.81, 57.66], [-1.5, -1.78]),
  },
};

function touching(
  cols: number,
  rows: number,
  startX: number,
  startY: number,
  [imgW, imgH]: [number, number],
  [cutW, cutH]: [number, number],
  [offsetX, offsetY]: [number, number],
): StickerGrid {
  return { cols, rows, startX, startY, stepX: cutW, stepY: cutH, imgW, imgH, cutW, cutH, offsetX, offsetY };
}

export const CUT_SHAPES = [
  { value: 'CIRCLE', label: 'Circle' },
  { value: 'OVAL', label: 'Oval' },
  { value: 'RECT', label: 'Rectangle' },
  { value: 'ROUNDED', label: 'Rounded rectangle' },
] as const;
export type CutShape = (typeof CUT_SHAPES)[number]['value'];

/** Four dots, by which a cutter finds the sheet, and a bar that tells it which corner is the first. */
export type RegistrationMarks = {
  dots: readonly (readonly [x: number, y: number])[];
  radius: number;
  bar: { x: number; y: number; width: number; height: number };
};

/** They aren't placed evenly on the page: cutters expect them just here. */
export const REGISTRATION_MARKS: Partial<Record<StickerMode, RegistrationMarks>> = {
  KELVOR: marks([31.62, 832.38], [31.62, 1264.38], 7.26, [39.9, 24.34, 3.3, 1.92]),
  SIZE_150: marks([11.99, 831.2], [11.25, 1262.75], 7.09, [20.27, 3.97, 3.3, 1.92]),
  SIZE_175: marks([28.32, 847.53], [27.81, 1278.11], 7.09, [36.6, 20.53, 3.3, 1.92]),
  SIZE_150_075: marks([22.68, 841.32], [22.68, 1273.32], 7.09, [31.18, 15.59, 2.83, 1.42]),
  SIZE_100_075_Q100: marks([31.68, 807.12], [31.68, 634.32], 7.09, [40.18, 24.59, 2.83, 1.42]),
  TOYOCUT: marks([31.68, 850.32], [31.68, 1282.32], 7.087, [40.18, 24.59, 2.84, 1.42]),
};

function marks(
  [left, right]: [number, number],
  [top, bottom]: [number, number],
  radius: number,
  [x, y, width, height]: [number, number, number, number],
): RegistrationMarks {
  const dots = [
    [left, top],
    [right, top],
    [left, bottom],
    [right, bottom],
  ] as const;
  return { dots, radius, bar: { x, y, width, height } };
}
