import { isCmykPhotoAmong } from './cmyk-photos.ts';
import { type Fill, floodFill } from './flood-fill.ts';
import { decodeImage, drawJpeg, type Picture, type PixelSize, resizeBitmap } from './pictures.ts';
import { drawTurned, fitImageInBox, type Rectangle, redrawImage, rotateImageBlob, type Turn } from './turning.ts';

/**
 * What takes longer than a page may stand still. It is called by `inWorker`, and only there; pixels go no further, since
 * a page would stand still for each move of them too.
 */
export const imageWork = {
  /** What it gives is held until `release`. */
  async open(file: Blob, complaint?: string): Promise<Picture> {
    return hold(await decodeImage(file, complaint));
  },
  async fill(id: number, fill: Fill): Promise<Picture> {
    return hold(floodFill(held(id), fill));
  },
  /** A JPEG of each part, in another size than it has. */
  async printParts(parts: PicturePart[]): Promise<Blob[]> {
    const printing = printEach(parts);
    lastPrinting = printing.catch(() => {});
    return printing;
  },
  async release(ids: number[]): Promise<void> {
    // Who leaves the page still gets the sheet.
    await lastPrinting;
    for (const id of ids) {
      bitmaps.get(id)?.close();
      bitmaps.delete(id);
    }
  },

  /** A small form of an image file, whose longest side is no longer than this. */
  async preview(file: Blob, longestSide: number, complaint?: string): Promise<ImageBitmap> {
    const bitmap = await decodeImage(file, complaint);
    const preview = resizeBitmap(bitmap, scaleTo(bitmap, longestSide));
    bitmap.close();
    return preview;
  },
  rotateImageBlob,
  redrawImage,
  fitImageInBox,
  isCmykPhotoAmong,
};

/** The screen shows no picture larger, and none much smaller. */
const LARGEST_VIEW_PX = 2048;
const SMALLEST_VIEW_PX = 300;

/** The size is that of the turned part. */
export type PicturePart = { id: number; part: Rectangle; turn: Turn; size: PixelSize };

let lastPrinting: Promise<unknown> = Promise.resolve();

/** One after another: a large one takes hundreds of megabytes. */
async function printEach(parts: PicturePart[]): Promise<Blob[]> {
  const images: Blob[] = [];
  for (const { id, part, turn, size } of parts) {
    const bitmap = held(id);
    const image = await drawJpeg(size, (context) => {
      context.imageSmoothingQuality = 'high';
      drawTurned(context, bitmap, turn, { x: 0, y: 0, ...size }, part);
    });
    images.push(image);
  }
  return images;
}

const bitmaps = new Map<number, ImageBitmap>();
let lastId = 0;

function hold(bitmap: ImageBitmap): Picture {
  const { width, height } = bitmap;
  const views = [resizeBitmap(bitmap, scaleTo(bitmap, LARGEST_VIEW_PX))];
  for (let [last] = views; last && Math.min(last.width, last.height) >= 2 * SMALLEST_VIEW_PX; ) {
    last = resizeBitmap(last, 0.5);
    views.push(last);
  }
  const id = ++lastId;
  bitmaps.set(id, bitmap);
  return { id, width, height, views };
}

function held(id: number): ImageBitmap {
  const bitmap = bitmaps.get(id);
  if (!bitmap) throw new Error('This picture is no longer there. Add the design again.');
  return bitmap;
}

function scaleTo({ width, height }: PixelSize, longestSide: number): number {
  return Math.min(1, longestSide / Math.max(width, height));
}
