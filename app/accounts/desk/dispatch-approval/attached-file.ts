import { isWebAddress } from '#app/foundation/text/web-address.ts';

/** A file that somebody has sent with a record: its address in the web, or itself as a data URL. */
export type OpenableFile = { address: string } | { blob: Blob };

/**
 * What may be opened in a tab of its own, or null. A page or a drawing could run scripts there, as the person who opens
 * it; only pictures of dots and PDFs are safe.
 */
export function openableFile(file: string): OpenableFile | null {
  if (isWebAddress(file)) return { address: file };
  const [, type, data] = /^data:(image\/(?!svg)[\w.+-]+|application\/pdf)(?:;[^;,]*)*;base64,(.*)$/is.exec(file) ?? [];
  if (!type || !data) return null;
  try {
    return { blob: new Blob([Uint8Array.from(atob(data), (letter) => letter.charCodeAt(0))], { type }) };
  } catch {
    // Cut off on its way.
    return null;
  }
}

export function isPdf(file: string): boolean {
  return /^data:application\/pdf/i.test(file);
}
