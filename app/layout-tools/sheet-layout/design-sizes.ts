import { shortNumber } from '#app/layout-tools/image-kit/lengths.ts';

/** A size at which a design prints, in inches. */
export type PrintSize = { wIn: number; hIn: number };

/** A print size that is kept for reuse. */
export type DesignSize = PrintSize & { id: string };

export const MAX_DESIGN_IN = 25;

export function isValidDesignSize(value: unknown): value is PrintSize {
  const { wIn, hIn } = (value ?? {}) as Partial<Record<string, unknown>>;
  return isValidLength(wIn) && isValidLength(hIn);
}

function isValidLength(length: unknown): boolean {
  return typeof length === 'number' && length > 0 && length <= MAX_DESIGN_IN;
}

/** What names a size among others: 3.5x2, or an empty text for none. */
export function sizeKey(size: PrintSize | null): string {
  return size ? `${size.wIn}x${size.hIn}` : '';
}

/** 3.5×2", without zeros that say nothing. */
export function formatDesignSize({ wIn, hIn }: PrintSize, decimals = 3): string {
  return `${shortNumber(wIn, decimals)}×${shortNumber(hIn, decimals)}"`;
}

/** The room that a size takes once it is turned. */
export function rotatedSize({ wIn, hIn }: PrintSize, degrees: number): PrintSize {
  return degrees === 90 || degrees === 270 ? { wIn: hIn, hIn: wIn } : { wIn, hIn };
}

/** The kept sizes of what the device has stored, whatever that is. */
export function readDesignSizes(stored: unknown): DesignSize[] {
  if (!Array.isArray(stored)) return [];
  return stored.filter((size) => isValidDesignSize(size) && typeof (size as Partial<DesignSize>).id === 'string');
}
