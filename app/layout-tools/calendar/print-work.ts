import { isFineBaseline, withDensity } from '#app/layout-tools/image-kit/jpeg-header.ts';
import { POINTS_PER_INCH } from '#app/layout-tools/image-kit/lengths.ts';
import { decodeImage, drawJpeg, giveBack, newDrawing, type PixelSize } from '#app/layout-tools/image-kit/pictures.ts';
import type { Rect } from './page-layout.ts';
import { drawSectionImage, findTrimRect, type TrimRect, wholeImage } from './trim.ts';

/** What makes a calendar's files. It runs beside the page, by `inCalendarWorker`. */

/** A design, and how it is drawn. */
type DesignToPrint = { image: Blob; fileName: string; trim: boolean };

const BORDER_GREY = 185;
const BORDER_PT = 0.5;

type Opened = { picture: ImageBitmap; part: TrimRect };

async function openDesign({ image, fileName, trim }: DesignToPrint): Promise<Opened> {
  const picture = await decodeImage(image, `The image "${fileName}" could not be read by the browser.`);
  return { picture, part: trim ? findTrimRect(picture) : wholeImage(picture) };
}

/** One section of a PDF, as a JPEG. `otherwise` is said when it can't be written. */
export async function printSection(design: DesignToPrint, size: PixelSize, otherwise: string): Promise<Blob> {
  const { picture, part } = await openDesign(design);
  try {
    const draw = (context: OffscreenCanvasRenderingContext2D | CanvasRenderingContext2D) => {
      context.imageSmoothingQuality = 'high';
      drawSectionImage(context, picture, part, [0, 0, size.width, size.height]);
    };
    return await drawJpeg(size, draw, 0.92);
  } catch (failure) {
    throw new Error((failure as Error).message === 'Canvas unavailable' ? CANNOT_DRAW : otherwise);
  } finally {
    picture.close();
  }
}

const CANNOT_DRAW = 'This browser cannot draw the page';

/** In inches. A JPEG that stands on several pages has the same name on each. */
export type PdfPlacement = { name: string; jpeg: Blob; rect: Rect };

export async function writePdf(
  page: { w: number; h: number },
  pages: PdfPlacement[][],
  border: boolean,
): Promise<Blob> {
  const { newPressPdf } = await import('#app/layout-tools/image-kit/press-pdf.ts');
  const pdf = newPressPdf(page.w * POINTS_PER_INCH, page.h * POINTS_PER_INCH);
  pdf.setDrawColor(BORDER_GREY, BORDER_GREY, BORDER_GREY).setLineWidth(BORDER_PT);
  for (const [index, placements] of pages.entries()) {
    if (index > 0) pdf.addPage();
    for (const { name, jpeg, rect } of placements) {
      const [x, y, w, h] = [rect.x, rect.y, rect.w, rect.h].map((length) => length * POINTS_PER_INCH) as Sides;
      pdf.addImage(new Uint8Array(await jpeg.arrayBuffer()), 'JPEG', x, y, w, h, name);
      if (border) pdf.rect(x + BORDER_PT / 2, y + BORDER_PT / 2, w - BORDER_PT, h - BORDER_PT, 'S');
    }
  }
  return pdf.output('blob');
}

type Sides = [x: number, y: number, width: number, height: number];

/** In pixels. What has a `keptAs` stands on every page, and is opened once. */
export type PagePlacement = DesignToPrint & { sides: Sides; keptAs?: string };

type JpegPage = { size: PixelSize; placements: PagePlacement[]; border: boolean; quality: number; dpi: number };

let kept: (Opened & { keptAs: string }) | null = null;

/** A whole page, as a JPEG that knows its size on paper. */
export async function printPage({ size, placements, border, quality, dpi }: JpegPage): Promise<Blob> {
  const context = openPage(size);
  context.fillStyle = '#ffffff';
  context.fillRect(0, 0, size.width, size.height);
  context.imageSmoothingQuality = 'high';
  const line = (BORDER_PT / POINTS_PER_INCH) * dpi;
  context.strokeStyle = `rgb(${BORDER_GREY} ${BORDER_GREY} ${BORDER_GREY})`;
  context.lineWidth = line;
  for (const placement of placements) {
    const { sides, keptAs } = placement;
    const opened = keptAs && kept?.keptAs === keptAs ? kept : await openDesign(placement);
    drawSectionImage(context, opened.picture, opened.part, sides);
    if (!keptAs) opened.picture.close();
    else if (opened !== kept) {
      forgetKept();
      kept = { ...opened, keptAs };
    }
    const [x, y, width, height] = sides;
    if (border) context.strokeRect(x + line / 2, y + line / 2, width - line, height - line);
  }
  try {
    const jpeg = await encodeJpeg(context, quality);
    return new Blob([withDensity(jpeg, dpi)], { type: 'image/jpeg' });
  } finally {
    giveBack(context.canvas);
  }
}

function forgetKept(): void {
  kept?.picture.close();
  kept = null;
}

function openPage({ width, height }: PixelSize): OffscreenCanvasRenderingContext2D {
  try {
    return newDrawing(width, height);
  } catch {
    throw new Error(CANNOT_DRAW);
  }
}

/**
 * `quality` goes from 1 to 10. Presses want a baseline JPEG, with its colours as fine as its light. The browser writes
 * one many times as fast, but only at its best.
 */
async function encodeJpeg(
  context: OffscreenCanvasRenderingContext2D,
  quality: number,
): Promise<Uint8Array<ArrayBuffer>> {
  const { canvas } = context;
  const steps = Math.min(10, Math.max(1, Math.round(quality)));
  if (steps === 10) {
    const best = await canvas.convertToBlob({ type: 'image/jpeg', quality: 1 });
    const jpeg = new Uint8Array(await best.arrayBuffer());
    if (isFineBaseline(jpeg)) return jpeg;
  }
  const { default: encode } = await import('@jsquash/jpeg/encode.js');
  const pixels = context.getImageData(0, 0, canvas.width, canvas.height);
  giveBack(canvas);
  const jpeg = await encode(pixels, {
    quality: 10 * steps,
    baseline: true,
    progressive: false,
    optimize_coding: true,
    auto_subsample: false,
    chroma_subsample: 1,
  });
  return new Uint8Array(jpeg);
}

/** Puts files together as they are: JPEGs don't get any smaller. */
export async function writeZip(files: { name: string; file: Blob }[]): Promise<Blob> {
  forgetKept();
  const { zipSync } = await import('fflate');
  const contents: Record<string, Uint8Array> = {};
  for (const { name, file } of files) contents[name] = new Uint8Array(await file.arrayBuffer());
  return new Blob([zipSync(contents, { level: 0 }) as Uint8Array<ArrayBuffer>], { type: 'application/zip' });
}
