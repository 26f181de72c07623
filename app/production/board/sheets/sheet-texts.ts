/** How a sheet is written on the screen. */

/** A size in inches: 18x23" */
export function inchText(size: string): string {
  return size ? `${size}"` : '—';
}
