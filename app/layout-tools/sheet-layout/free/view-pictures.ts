import { type Picture, resizePicture } from '#app/layout-tools/image-kit/pictures.ts';

/** The halves, quarters, … of each picture that were drawn so far. */
const views = new WeakMap<Picture, Map<number, Picture>>();

/**
 * The picture to draw so large: the smallest half, quarter, … that still has a pixel for each one on the screen. A drag
 * draws the sheet sixty times a second; a dozen designs of 12 megapixels take that long for one time.
 */
export function viewPicture(picture: Picture, widthPx: number, heightPx: number): Picture {
  const surplus = Math.min(picture.width / widthPx, picture.height / heightPx);
  const part = 2 ** Math.floor(Math.log2(surplus));
  if (part < 2) return picture;
  const known = views.get(picture) ?? new Map<number, Picture>();
  views.set(picture, known);
  const view = known.get(part) ?? resizePicture(picture, picture.width / part, picture.height / part);
  known.set(part, view);
  return view;
}
