import { inWorker } from './in-worker.ts';

/** Longer than any design in the preview of a sheet. */
const LONGEST_SIDE_PX = 1100;

/** Small images of the chosen files, each made once; they leave with their files. */
const previews = new WeakMap<File, Promise<ImageBitmap | null>>();
const loaded = new WeakMap<File, ImageBitmap | null>();

/** Null when the file shows nothing; undefined until it is loaded. */
export function previewOf(design: File): ImageBitmap | null | undefined {
  return loaded.get(design);
}

export async function loadPreview(design: File): Promise<void> {
  const preview = previews.get(design) ?? inWorker('preview', design, LONGEST_SIDE_PX).catch(() => null);
  previews.set(design, preview);
  loaded.set(design, await preview);
}
