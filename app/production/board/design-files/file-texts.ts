/** What the list's pickers offer. */
export const ARTWORK_TYPES = 'image/*,.pdf,.zip,.ai,.psd,.cdr,.eps';

const IMAGE_ENDINGS = ['jpg', 'jpeg', 'png', 'gif', 'webp', 'svg', 'tiff', 'tif'];

/** Whether a file is an image, as its name says. */
export function isImageName(name: string): boolean {
  return IMAGE_ENDINGS.includes(name.slice(name.lastIndexOf('.') + 1).toLowerCase());
}

/** "820 B", "1.0 KB", "1.5 MB" */
export function fileSizeText(bytes: number): string {
  if (bytes < 1024) return `${bytes} B`;
  if (bytes < 1024 ** 2) return `${(bytes / 1024).toFixed(1)} KB`;
  return `${(bytes / 1024 ** 2).toFixed(1)} MB`;
}
