/** Dots per inch of a printed sheet. */
export const PRINT_DPI = 600;

export const POINTS_PER_INCH = 72;

export const MM_PER_INCH = 25.4;

/** As many pixels as a canvas holds in any browser, with some to spare for rounded sides. */
const CANVAS_PIXELS = 2 ** 28 - 2 ** 17;
const CANVAS_SIDE = 32_767;

/** Dots per inch at which something so large, in inches, can still be drawn: those of a print, or fewer. */
export function drawableDpi(width: number, height: number): number {
  const fitting = Math.min(Math.sqrt(CANVAS_PIXELS / (width * height)), CANVAS_SIDE / Math.max(width, height));
  return fitting < PRINT_DPI ? Math.floor(fitting) : PRINT_DPI;
}

/** Without zeros that say nothing. */
export function shortNumber(value: number, decimals = 3): number {
  return Number(value.toFixed(decimals));
}
