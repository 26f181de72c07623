/** Decoded pixels, to be drawn from. They never change; what changes a picture makes a new one. */
export type Picture = ImageBitmap | HTMLCanvasElement;

/** Fails with `complaint` when the file is no image, or can't be read any more. */
export async function decodeImage(file: Blob, complaint = 'Could not read a design image'): Promise<ImageBitmap> {
  try {
    return await createImageBitmap(file);
  } catch {
    throw new Error(complaint);
  }
}

/**
 * An empty drawing of so many pixels. Pictures that are kept, and those whose pixels are read, are drawn with
 * `inMemory`: the graphics card is slow to give pixels back, and loses those of a page that it finds too greedy.
 */
export function newDrawing(width: number, height: number, { inMemory = false } = {}): CanvasRenderingContext2D {
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  const context = canvas.getContext('2d', { willReadFrequently: inMemory });
  if (!context) throw new Error('Canvas unavailable');
  return context;
}

/** A JPEG of what is drawn on white paper. JPEGs know nothing transparent: without a ground it would turn black. */
export async function drawJpeg(
  width: number,
  height: number,
  draw: (context: CanvasRenderingContext2D) => void,
): Promise<Blob> {
  const context = newDrawing(width, height);
  const { canvas } = context;
  context.fillStyle = '#ffffff';
  context.fillRect(0, 0, width, height);
  draw(context);
  const jpeg = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', 0.95));
  // Gives the memory back at once; a slot of a press sheet takes up to 270 MB.
  canvas.width = 0;
  if (!jpeg) throw new Error('toBlob failed');
  return jpeg;
}

/** The picture in another size, for the screen. */
export function resizePicture(picture: Picture, width: number, height: number): Picture {
  const context = newDrawing(Math.max(1, Math.round(width)), Math.max(1, Math.round(height)), { inMemory: true });
  // As good to the eye as "high", in a third of the time.
  context.imageSmoothingQuality = 'medium';
  context.drawImage(picture, 0, 0, context.canvas.width, context.canvas.height);
  return context.canvas;
}
