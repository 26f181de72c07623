import { type Drawing, decodeImage, drawJpeg, newDrawing, type PixelSize } from './pictures.ts';

/** Written out, since the computed sine of a half turn isn't quite 0 and would blur every edge. */
const TURNS: Record<number, readonly [cos: number, sin: number]> = {
  0: [1, 0],
  90: [0, 1],
  180: [-1, 0],
  270: [0, -1],
};

/** Draws an image so that it fills the rectangle once it is turned clockwise by 0, 90, 180 or 270 degrees. */
export function drawTurned(
  context: Drawing,
  image: ImageBitmap,
  degrees: number,
  x: number,
  y: number,
  { width, height }: PixelSize,
): void {
  const [cos, sin] = TURNS[degrees] ?? [1, 0];
  const before = turnedSize({ width, height }, degrees);
  context.save();
  context.translate(x + width / 2, y + height / 2);
  context.transform(cos, sin, -sin, cos, 0, 0);
  context.drawImage(image, -before.width / 2, -before.height / 2, before.width, before.height);
  context.restore();
}

export function turnBitmap(bitmap: ImageBitmap, degrees: number): ImageBitmap {
  const size = turnedSize(bitmap, degrees);
  const context = newDrawing(size.width, size.height);
  drawTurned(context, bitmap, degrees, 0, 0, size);
  return context.canvas.transferToImageBitmap();
}

export function flipBitmap(bitmap: ImageBitmap, horizontal: boolean): ImageBitmap {
  const { width, height } = bitmap;
  const context = newDrawing(width, height);
  context.translate(horizontal ? width : 0, horizontal ? 0 : height);
  context.scale(horizontal ? -1 : 1, horizontal ? 1 : -1);
  context.drawImage(bitmap, 0, 0);
  return context.canvas.transferToImageBitmap();
}

/** An image file turned clockwise, as a JPEG. One that isn't turned stays as it is. */
export async function rotateImageBlob(image: Blob, degrees: number): Promise<Blob> {
  if (degrees % 360 === 0) return image;
  const picture = await decodeImage(image);
  try {
    const size = turnedSize(picture, degrees);
    return await drawJpeg(size, (context) => drawTurned(context, picture, degrees, 0, 0, size));
  } finally {
    picture.close();
  }
}

/** A JPEG of the box's size with the image in its middle, turned clockwise and then as large as `drawn`. */
export async function fitImageInBox(image: Blob, box: PixelSize, drawn: PixelSize, degrees = 0): Promise<Blob> {
  const picture = await decodeImage(image);
  try {
    const x = (box.width - drawn.width) / 2;
    const y = (box.height - drawn.height) / 2;
    return await drawJpeg(box, (context) => {
      context.imageSmoothingQuality = 'high';
      drawTurned(context, picture, degrees, x, y, drawn);
    });
  } finally {
    picture.close();
  }
}

function turnedSize({ width, height }: PixelSize, degrees: number): PixelSize {
  return degrees % 180 === 0 ? { width, height } : { width: height, height: width };
}
