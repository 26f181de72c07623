import { decodeImage, drawJpeg, newDrawing, type Picture } from './pictures.ts';

type PixelSize = { width: number; height: number };

/** Written out, since the computed sine of a half turn isn't quite 0 and would blur every edge. */
const TURNS: Record<number, readonly [cos: number, sin: number]> = {
  0: [1, 0],
  90: [0, 1],
  180: [-1, 0],
  270: [0, -1],
};

/** Draws a picture so that it fills the rectangle once it is turned clockwise by 0, 90, 180 or 270 degrees. */
export function drawTurned(
  context: CanvasRenderingContext2D,
  picture: Picture,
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
  context.drawImage(picture, -before.width / 2, -before.height / 2, before.width, before.height);
  context.restore();
}

export function turnPicture(picture: Picture, degrees: number): Picture {
  const size = turnedSize(picture, degrees);
  const context = newDrawing(size.width, size.height, { inMemory: true });
  drawTurned(context, picture, degrees, 0, 0, size);
  return context.canvas;
}

export function flipPicture(picture: Picture, horizontal: boolean): Picture {
  const { width, height } = picture;
  const context = newDrawing(width, height, { inMemory: true });
  context.translate(horizontal ? width : 0, horizontal ? 0 : height);
  context.scale(horizontal ? -1 : 1, horizontal ? 1 : -1);
  context.drawImage(picture, 0, 0);
  return context.canvas;
}

/** An image file turned clockwise, as a JPEG. One that isn't turned stays as it is. */
export async function rotateImageBlob(image: Blob, degrees: number): Promise<Blob> {
  if (degrees % 360 === 0) return image;
  const picture = await decodeImage(image);
  try {
    const size = turnedSize(picture, degrees);
    return await drawJpeg(size.width, size.height, (context) => drawTurned(context, picture, degrees, 0, 0, size));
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
    return await drawJpeg(box.width, box.height, (context) => {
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
