/** How a sheet is written on the screen. */

/** A sheet's number without the "Sheet No:" that some carry. */
export function sheetNoText(sheetNo: string): string {
  return sheetNo.replace(/^\s*sheet\s*no\s*:\s*/i, '').trim();
}

/** A size in inches: 18x23" */
export function inchText(size: string): string {
  return size ? `${size}"` : '—';
}
