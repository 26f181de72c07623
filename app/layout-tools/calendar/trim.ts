import { type Drawing, newDrawing } from '#app/layout-tools/image-kit/pictures.ts';

/** The part of an image that is drawn, in its own pixels. */
export type TrimRect = { sx: number; sy: number; sw: number; sh: number };

const LONGEST_SIDE_PX = 600;

/** Leaves out the white or transparent edge that a design may have, so that the space around all looks the same. */
export function findTrimRect(image: ImageBitmap): TrimRect {
  const scale = Math.min(1, LONGEST_SIDE_PX / Math.max(image.width, image.height));
  const width = Math.max(1, Math.round(image.width * scale));
  const height = Math.max(1, Math.round(image.height * scale));
  const context = newDrawing(width, height);
  context.drawImage(image, 0, 0, width, height);
  const { left, top, right, bottom } = findPrinted(context.getImageData(0, 0, width, height));
  return { sx: left / scale, sy: top / scale, sw: (right - left) / scale, sh: (bottom - top) / scale };
}

export function wholeImage({ width, height }: ImageBitmap): TrimRect {
  return { sx: 0, sy: 0, sw: width, sh: height };
}

/** Stretched, whatever its own proportions. */
export function drawSectionImage(
  context: Drawing,
  image: ImageBitmap,
  { sx, sy, sw, sh }: TrimRect,
  [x, y, width, height]: readonly [number, number, number, number],
): void {
  context.drawImage(image, sx, sy, sw, sh, x, y, width, height);
}

type Pixels = Pick<ImageData, 'width' | 'height'> & { data: ArrayLike<number> };

/** The edges of what is printed. A speck of dust in a line doesn't count. */
export function findPrinted({ data, width, height }: Pixels) {
  const isPrinted = (x: number, y: number) => {
    const at = 4 * (y * width + x);
    const [red = 0, green = 0, blue = 0, alpha = 0] = [data[at], data[at + 1], data[at + 2], data[at + 3]];
    return alpha > 24 && !(red >= 242 && green >= 242 && blue >= 242);
  };
  const [top, bottom] = trimLines(height, 0, width, (y, x) => isPrinted(x, y));
  const [left, right] = trimLines(width, top, bottom, isPrinted);
  return { left, top, right, bottom };
}

/** The first line with print, and the one after the last; all when less than half of them would be left. */
function trimLines(
  count: number,
  from: number,
  to: number,
  isPrinted: (line: number, at: number) => boolean,
): [first: number, end: number] {
  const isEmpty = (line: number) => {
    let printed = 0;
    for (let at = from; at < to; at++) if (isPrinted(line, at)) printed++;
    return printed <= 0.004 * (to - from);
  };
  let first = 0;
  let end = count;
  while (first < end && isEmpty(first)) first++;
  while (end > first && isEmpty(end - 1)) end--;
  return end - first < 0.5 * count ? [0, count] : [first, end];
}
