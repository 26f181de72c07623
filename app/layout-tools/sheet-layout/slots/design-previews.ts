import { decodeImage, type Picture, resizePicture } from '#app/layout-tools/image-kit/pictures.ts';

/** Longer than any slot in the preview of a sheet. */
const LONGEST_SIDE_PX = 1100;

/** Small pictures of the chosen files, each made once; they leave with their files. */
const previews = new WeakMap<File, Promise<Picture | null>>();
const loaded = new WeakMap<File, Picture | null>();

/** Null when the file shows nothing; undefined until it is loaded. */
export function previewOf(design: File): Picture | null | undefined {
  return loaded.get(design);
}

export async function loadPreview(design: File): Promise<void> {
  const preview = previews.get(design) ?? makePreview(design).catch(() => null);
  previews.set(design, preview);
  loaded.set(design, await preview);
}

async function makePreview(design: File): Promise<Picture> {
  const picture = await decodeImage(design);
  const scale = LONGEST_SIDE_PX / Math.max(picture.width, picture.height);
  if (scale >= 1) return picture;
  const preview = resizePicture(picture, picture.width * scale, picture.height * scale);
  picture.close();
  return preview;
}
