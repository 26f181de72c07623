/**
 * A chosen file as a data URL ("data:image/png;base64,…"), to show it or to send it inside JSON; null when it can't be
 * read, as after it was moved or its stick pulled out:
 *
 *     const photo = await readDataUrl(file);
 *     if (photo === null) return showMessage('Could not read the photo. Choose it again.');
 */
export function readDataUrl(file: Blob): Promise<string | null> {
  return new Promise((resolve) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => resolve(null);
    reader.readAsDataURL(file);
  });
}

/**
 * The text of a chosen file, such as a CSV, or what is wrong with it:
 *
 *     const read = await readText(file);
 *     if ('problem' in read) return showMessage(read.problem);
 */
export async function readText(file: Blob): Promise<{ text: string } | { problem: string }> {
  const content = await file.arrayBuffer().catch(() => null);
  if (!content) return { problem: 'Could not read this CSV file. Please try again.' };
  const bytes = new Uint8Array(content);
  // As in workbooks and photos, whatever their names end in.
  if (bytes.includes(0)) return { problem: 'This file is no text. Save the sheet as CSV, and choose that.' };
  return { text: decode(bytes) };
}

/** Spreadsheet programs still write Windows-1252, which has no ₹: they put a "?" in its place. */
function decode(bytes: Uint8Array): string {
  try {
    const text = new TextDecoder('utf-8', { fatal: true }).decode(bytes);
    // With nothing beyond ASCII it may be either.
    if (text.length < bytes.length) return text;
  } catch {
    // It isn't UTF-8.
  }
  const text = new TextDecoder('windows-1252').decode(bytes);
  return text.replace(/((?:^|[,\t"]) *)\?(?= *(?:\d|- *(?:[,\t"]|$)))/gm, '$1₹');
}
