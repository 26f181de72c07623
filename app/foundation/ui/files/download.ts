import { newVersion } from '#app/foundation/ui/loading/new-version.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';

const FILE_NOT_WRITTEN =
  'Could not write the file. Load the page again and try once more. If that does not help, check your internet connection.';

/** For a file whose writer couldn't be loaded. Where a new version has replaced it, that is brought in; else `tell` says so. */
export async function missWriter(tell: () => unknown = () => showMessage(FILE_NOT_WRITTEN)): Promise<void> {
  if (await newVersion.isOut?.()) await newVersion.load?.();
  else await tell();
}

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
