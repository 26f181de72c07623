import { type Drawing, decodeImage, drawJpeg, type PixelSize } from './pictures.ts';

/** How a picture is shown: first mirrored from left to right or not, and then turned clockwise. */
export type Turn = { degrees: number; isMirrored: boolean };

export const UPRIGHT: Turn = { degrees: 0, isMirrored: false };

export function turnedBy({ degrees, isMirrored }: Turn, more: number): Turn {
  return { degrees: (degrees + more + 360) % 360, isMirrored };
}

/** Mirrored as it is shown, from left to right or from top to bottom. */
export function flipped({ degrees, isMirrored }: Turn, horizontal: boolean): Turn {
  return { degrees: ((horizontal ? 360 : 540) - degrees) % 360, isMirrored: !isMirrored };
}

/** Which point of the picture itself is shown at this one; both are shares of its sides. */
export function ownPoint({ degrees, isMirrored }: Turn, x: number, y: number): [x: number, y: number] {
  const [ownX, ownY] = ({ 90: [y, 1 - x], 180: [1 - x, 1 - y], 270: [1 - y, x] }[degrees] ?? [x, y]) as [
    number,
    number,
  ];
  return [isMirrored ? 1 - ownX : ownX, ownY];
}

/** Written out, since the computed sine of a half turn isn't quite 0 and would blur every edge. */
const TURNS: Record<number, readonly [cos: number, sin: number]> = {
  0: [1, 0],
  90: [0, 1],
  180: [-1, 0],
  270: [0, -1],
};

export type Rectangle = PixelSize & { x: number; y: number };

/** Draws an image, or a part of it, so that it fills the rectangle as it is turned. */
export function drawTurned(
  context: Drawing,
  image: ImageBitmap,
  { degrees, isMirrored }: Turn,
  { x, y, width, height }: Rectangle,
  part: Rectangle = { x: 0, y: 0, width: image.width, height: image.height },
): void {
  const [cos, sin] = TURNS[degrees] ?? [1, 0];
  const before = turnedSize({ width, height }, degrees);
  context.save();
  context.translate(x + width / 2, y + height / 2);
  context.transform(cos, sin, -sin, cos, 0, 0);
  if (isMirrored) context.scale(-1, 1);
  const left = -before.width / 2;
  const top = -before.height / 2;
  context.drawImage(image, part.x, part.y, part.width, part.height, left, top, before.width, before.height);
  context.restore();
}

/** An image file turned clockwise, as a JPEG. One that isn't turned stays as it is. */
export async function rotateImageBlob(image: Blob, degrees: number): Promise<Blob> {
  return degrees % 360 === 0 ? image : redrawImage(image, degrees);
}

/** An image file in the colours that the browser gives it, turned clockwise, as a JPEG. */
export async function redrawImage(image: Blob, degrees = 0): Promise<Blob> {
  const picture = await decodeImage(image);
  try {
    const size = turnedSize(picture, degrees);
    const turn = turnedBy(UPRIGHT, degrees);
    return await drawJpeg(size, (context) => drawTurned(context, picture, turn, { x: 0, y: 0, ...size }));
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
      drawTurned(context, picture, turnedBy(UPRIGHT, degrees), { x, y, ...drawn });
    });
  } finally {
    picture.close();
  }
}

/** The room that something of this size takes once it is turned, or took before. */
export function turnedSize({ width, height }: PixelSize, degrees: number): PixelSize {
  return degrees % 180 === 0 ? { width, height } : { width: height, height: width };
}
