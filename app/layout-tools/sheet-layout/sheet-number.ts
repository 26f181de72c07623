/** The file name of a sheet's print. `otherwise` stands for a sheet without a number. */
export function printFileName(sheetNumber: string, otherwise: string): string {
  return `Sheet-${cleanSheetNumber(sheetNumber) || otherwise}-600dpi.jpg`;
}

/** A sheet number as it can stand in a file name. */
function cleanSheetNumber(typed: string): string {
  return typed
    .trim()
    .replace(/[\\/:*?"<>|]+/g, '-')
    .replace(/\s+/g, '_')
    .slice(0, 60);
}
