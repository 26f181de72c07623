import { newDrawing } from './pictures.ts';

export type Fill = {
  /** Where the area is. */
  column: number;
  row: number;
  /** A "#" and six hexadecimal digits. */
  colour: string;
  /** How much each channel may differ, from 0 to 255. */
  tolerance: number;
};

/** The bitmap with one area recoloured. */
export function floodFill(bitmap: ImageBitmap, { column, row, colour, tolerance }: Fill): ImageBitmap {
  const { width, height } = bitmap;
  const context = newDrawing(width, height);
  context.drawImage(bitmap, 0, 0);
  const pixels = context.getImageData(0, 0, width, height);
  const channel = (from: number) => Number.parseInt(colour.slice(from, from + 2), 16);
  fillArea(pixels, column, row, [channel(1), channel(3), channel(5)], tolerance);
  context.putImageData(pixels, 0, 0);
  return context.canvas.transferToImageBitmap();
}

/** Pixels as a drawing gives them: red, green, blue and alpha, row after row. */
export type Pixels = { data: Uint8ClampedArray; width: number; height: number };

/**
 * Paints the connected area of the pixel's colour, in place. `tolerance` is how much each channel may differ. Areas
 * that touch only at a corner aren't connected.
 */
export function fillArea(
  { data, width, height }: Pixels,
  column: number,
  row: number,
  [red, green, blue]: readonly [number, number, number],
  tolerance: number,
): void {
  const seed = row * width + column;
  const [seedRed = 0, seedGreen = 0, seedBlue = 0, seedAlpha = 0] = data.subarray(seed * 4, seed * 4 + 4);
  const isFilled = new Uint8Array(width * height);
  const isOpen = (pixel: number) => {
    if (isFilled[pixel]) return false;
    const at = pixel * 4;
    return (
      Math.abs((data[at] as number) - seedRed) <= tolerance &&
      Math.abs((data[at + 1] as number) - seedGreen) <= tolerance &&
      Math.abs((data[at + 2] as number) - seedBlue) <= tolerance &&
      Math.abs((data[at + 3] as number) - seedAlpha) <= tolerance
    );
  };

  // Each entry stands for a whole run of open pixels beside it: an entry a pixel would take gigabytes.
  const waiting = [seed];
  for (let next = waiting.pop(); next !== undefined; next = waiting.pop()) {
    if (!isOpen(next)) continue;
    const rowStart = next - (next % width);
    const rowEnd = rowStart + width;
    let first = next;
    while (first > rowStart && isOpen(first - 1)) first--;
    let end = next + 1;
    while (end < rowEnd && isOpen(end)) end++;

    for (let pixel = first; pixel < end; pixel++) {
      isFilled[pixel] = 1;
      const at = pixel * 4;
      data[at] = red;
      data[at + 1] = green;
      data[at + 2] = blue;
      data[at + 3] = 255;
    }
    for (const offset of [-width, width]) {
      if (first + offset < 0 || first + offset >= width * height) continue;
      let wasOpen = false;
      for (let pixel = first + offset; pixel < end + offset; pixel++) {
        const isNowOpen = isOpen(pixel);
        if (isNowOpen && !wasOpen) waiting.push(pixel);
        wasOpen = isNowOpen;
      }
    }
  }
}
