/**
 * A decoded image. The worker holds its pixels, and the page what it shows of them: ever smaller forms, the largest
 * first. It never changes; what changes a picture makes a new one.
 */
export type Picture = PixelSize & { id: number; views: readonly ImageBitmap[] };

export type PixelSize = { width: number; height: number };

export type Drawing = CanvasRenderingContext2D | OffscreenCanvasRenderingContext2D;

/** The smallest form of a picture that still has a pixel for each one on the screen, or else the largest. */
export function viewOf({ views }: Picture, width: number, height: number): ImageBitmap {
  const view = views.findLast((known) => known.width >= width && known.height >= height) ?? views[0];
  return view as ImageBitmap;
}

/** Fails with `complaint` when the file is no image, or can't be read any more. */
export async function decodeImage(file: Blob, complaint = 'Could not read a design image'): Promise<ImageBitmap> {
  try {
    return await createImageBitmap(file);
  } catch {
    throw new Error(complaint);
  }
}

/** An empty drawing of so many pixels, in memory: a graphics card is slow to give large ones back. */
export function newDrawing(width: number, height: number): OffscreenCanvasRenderingContext2D {
  const context = new OffscreenCanvas(width, height).getContext('2d', { willReadFrequently: true });
  if (!context) throw new Error('Canvas unavailable');
  return context;
}

/** For a drawing that is done with: hundreds of megabytes, which must not wait until the browser tidies up. */
export function giveBack(canvas: OffscreenCanvas): void {
  canvas.width = 0;
  canvas.height = 0;
}

/** A JPEG of what is drawn on white paper. JPEGs know nothing transparent: without a ground it would turn black. */
export async function drawJpeg(
  { width, height }: PixelSize,
  draw: (context: Drawing) => void,
  quality = 0.95,
): Promise<Blob> {
  const context = newDrawing(width, height);
  context.fillStyle = '#ffffff';
  context.fillRect(0, 0, width, height);
  draw(context);
  try {
    return await context.canvas.convertToBlob({ type: 'image/jpeg', quality });
  } catch {
    throw new Error('toBlob failed');
  } finally {
    giveBack(context.canvas);
  }
}

export function resizeBitmap(bitmap: ImageBitmap, scale: number): ImageBitmap {
  const width = Math.max(1, Math.round(bitmap.width * scale));
  const height = Math.max(1, Math.round(bitmap.height * scale));
  const context = newDrawing(width, height);
  context.imageSmoothingQuality = 'medium';
  context.drawImage(bitmap, 0, 0, width, height);
  return context.canvas.transferToImageBitmap();
}
