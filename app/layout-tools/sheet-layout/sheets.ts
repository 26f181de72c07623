/** A press sheet, lying landscape. Lengths are inches. */
export type SheetSpec = {
  label: string;
  widthIn: number;
  heightIn: number;
  /** Kept free on all four sides. */
  marginIn: number;
  usableW: number;
  usableH: number;
};

export type SheetSizeKey = '18x23' | '19x25';

const MARGIN_IN = 0.5;

/** The press sheets by their key, which names the short side first. */
export const SHEET_SIZES: Record<SheetSizeKey, SheetSpec> = {
  '18x23': sheet('18×23"', 23, 18),
  '19x25': sheet('19×25"', 25, 19),
};

export const SHEET_SIZE_KEYS = Object.keys(SHEET_SIZES) as SheetSizeKey[];

function sheet(label: string, widthIn: number, heightIn: number): SheetSpec {
  return {
    label,
    widthIn,
    heightIn,
    marginIn: MARGIN_IN,
    usableW: widthIn - 2 * MARGIN_IN,
    usableH: heightIn - 2 * MARGIN_IN,
  };
}
