/**
 * For a file whose writer couldn't be loaded: for want of a network, or because a new version of the product has replaced
 * what an open page would load.
 */
export const FILE_NOT_WRITTEN =
  'Could not write the file. Load the page again and try once more. If that does not help, check your internet connection.';

/** Saves a text as a file on the device. `type` is what the file is, such as "text/csv;charset=utf-8". */
export function downloadText(fileName: string, text: string, type = 'text/plain;charset=utf-8'): void {
  downloadBlob(fileName, new Blob([text], { type }));
}

export function downloadBlob(fileName: string, blob: Blob): void {
  const address = URL.createObjectURL(blob);
  const link = document.createElement('a');
  link.href = address;
  link.download = fileName;
  link.click();
  // Some browsers read the address only after the press is over.
  setTimeout(() => URL.revokeObjectURL(address), 60_000);
}
