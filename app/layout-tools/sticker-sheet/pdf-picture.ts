import { jsPDF } from 'jspdf';
import type { PixelSize } from '#app/layout-tools/image-kit/pictures.ts';

/** The packed colours of a picture. `alpha` tells how much of each pixel shows, and is missing where all show fully. */
export type PdfPicture = Uint8Array & PixelSize & { alpha?: Uint8Array };

/** The name of such pictures for `addImage`. */
export const PACKED = 'PACKED';

const STRIP_ROWS = 256;

/**
 * Packs a drawing for a PDF, a strip at a time. A PNG would be unpacked by the writer and packed anew, which takes
 * minutes and gigabytes for a large one.
 */
export async function packPicture(context: OffscreenCanvasRenderingContext2D): Promise<PdfPicture> {
  const { width, height } = context.canvas;
  const colours = startPacking();
  const alpha = startPacking();
  let isOpaque = true;
  for (let top = 0; top < height; top += STRIP_ROWS) {
    const strip = context.getImageData(0, top, width, Math.min(STRIP_ROWS, height - top));
    isOpaque &&= showsFully(strip);
    await colours.add(differencesIn(strip, [0, 1, 2]));
    await alpha.add(differencesIn(strip, [3]));
  }
  const [picture, mask] = [await colours.finish(), await alpha.finish()];
  return Object.assign(picture, { width, height }, !isOpaque && { alpha: mask });
}

function startPacking() {
  const { readable, writable } = new CompressionStream('deflate');
  const packed = new Response(readable).arrayBuffer();
  const writer = writable.getWriter();
  return {
    add: (bytes: Uint8Array<ArrayBuffer>) => writer.write(bytes),
    finish: async () => {
      await writer.close();
      return new Uint8Array(await packed);
    },
  };
}

function showsFully({ data }: ImageData): boolean {
  for (let at = 3; at < data.length; at += 4) if (data[at] !== 255) return false;
  return true;
}

/** The first byte of each row says whether the others are its colours, or what differs from the row above. */
const COLOURS = 0;
const DIFFERENCES = 2;

/** Some channels of the pixels. Differences pack far better than the colours themselves. */
function differencesIn({ data, width, height }: ImageData, channels: readonly number[]): Uint8Array<ArrayBuffer> {
  const step = channels.length;
  const rowLength = 1 + width * step;
  const rows = new Uint8Array(height * rowLength);
  for (let row = 0; row < height; row++) {
    const start = row * rowLength;
    rows[start] = row === 0 ? COLOURS : DIFFERENCES;
    for (const [order, channel] of channels.entries()) {
      let from = 4 * row * width + channel;
      for (let to = start + 1 + order; to < start + rowLength; to += step) {
        const above = row === 0 ? 0 : (data[from - 4 * width] as number);
        rows[to] = (data[from] as number) - above;
        from += 4;
      }
    }
  }
  return rows;
}

// The writer asks a function of this name for pictures of a kind that it doesn't know.
Object.assign(jsPDF.API, {
  [`process${PACKED}`](picture: PdfPicture, index: number, alias: string) {
    const { width, height, alpha } = picture;
    return {
      alias,
      index,
      width,
      height,
      colorSpace: 'DeviceRGB',
      bitsPerComponent: 8,
      filter: 'FlateDecode',
      predictor: 15,
      decodeParameters: `/Predictor 15 /Colors 3 /BitsPerComponent 8 /Columns ${width}`,
      data: binaryText(picture),
      sMask: alpha && binaryText(alpha),
    };
  },
});

function binaryText(bytes: Uint8Array): string {
  let text = '';
  for (let at = 0; at < bytes.length; at += 8192) text += String.fromCharCode(...bytes.subarray(at, at + 8192));
  return text;
}
