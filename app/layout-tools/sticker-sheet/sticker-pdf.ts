/*
 * Draws a sticker sheet into a PDF blob of one page. The designs are decoded and packed one after
 * another, so `images` keeps the order of `designsOf`. Then `drawStickerSheet` walks through the
 * layout and calls back here, where boxes, colors and text become PDF commands.
 */
import { decodeImage, giveBack, newDrawing } from '#app/layout-tools/image-kit/pictures.ts';
import { newPressPdf } from '#app/layout-tools/image-kit/press-pdf.ts';
import { drawStickerSheet, MARK_COLOR, type Outline } from './draw-sheet.ts';
import { PACKED, type PdfPicture, packPicture } from './pdf-picture.ts';
import { drawnSize, fontOf } from './printed-line.ts';
import { designsOf, dpiOf, inDots, type StickerSheet } from './sheet.ts';

/** The sheet as a PDF of one page. It is built beside the page, by `inStickerWorker`. */
export async function buildStickerPdf(sheet: StickerSheet): Promise<Blob> {
  const { page, main } = sheet;
  if (!main) throw new Error('Upload a design image first');
  const images: PdfPicture[] = [];
  for (const design of designsOf(sheet)) images.push(await printedImage(design, sheet));

  const pdf = newPressPdf(page.width, page.height);
  // Adds an outline to the path without painting it, so that `clip()` can take it up. An ellipse
  // is given by its middle and half its size, a rectangle by its corner.
  const trace = ({ x, y, width, height, isRound, radius }: Outline) => {
    if (isRound) pdf.ellipse(x + width / 2, y + height / 2, width / 2, height / 2, null);
    else pdf.roundedRect(x, y, width, height, radius, radius, null);
  };

  drawStickerSheet(sheet, {
    cutLine: ({ x, y, width, height }) => pdf.setDrawColor(255, 0, 0).rect(x, y, width, height, 'S'),
    design: (index, { x, y, width, height }, clips) => {
      // A cell that no extra design covers has the index -1 and so takes `images[0]`. This needs
      // the main design to come first in `designsOf`.
      const image = images[index + 1] as PdfPicture;
      // A clip can only shrink until the state is restored, so each design has a state of its own.
      // Several clips leave what lies within all of them.
      pdf.saveGraphicsState();
      for (const clip of clips) {
        trace(clip);
        pdf.clip().discardPath();
      }
      // Under one name, an image is stored once.
      pdf.addImage(image, PACKED, x, y, width, height, `design-${index + 1}`);
      pdf.restoreGraphicsState();
    },
    // The plotter cuts from its own file.
    cutShape: () => {},
    stroke: ({ x, y, width, height }, lineWidth, color) =>
      pdf.setDrawColor(color).setLineWidth(lineWidth).rect(x, y, width, height, 'S'),
    line: (line) => {
      const [face, weight] = fontOf(line.font).pdf;
      // The text is measured at `line.size`, so that size has to be set before `drawnSize` gets
      // the width and settles the final one.
      pdf.setFont(face, weight).setFontSize(line.size).setTextColor(line.color);
      pdf.setFontSize(drawnSize(line, pdf.getTextWidth(line.text)));
      pdf.text(line.text, line.x, line.y, { align: 'center', baseline: 'middle' });
    },
    marks: ({ dots, radius, bar }) => {
      pdf.setFillColor(...MARK_COLOR);
      for (const [x, y] of dots) pdf.circle(x, y, radius, 'F');
      pdf.rect(bar.x, bar.y, bar.width, bar.height, 'F');
    },
  });
  return pdf.output('blob');
}

/** A design: as large as it is, or in the dots of its print where the sheet is cut to its stickers. */
async function printedImage(design: File, sheet: StickerSheet): Promise<PdfPicture> {
  const picture = await decodeImage(design, `${design.name || 'A design'} can't be read as an image.`);
  const { mode, grid } = sheet;
  const dpi = dpiOf(sheet);
  const size = mode === 'SHEET' ? { width: inDots(grid.imgW, dpi), height: inDots(grid.imgH, dpi) } : picture;
  const context = newDrawing(Math.max(1, size.width), Math.max(1, size.height));
  context.imageSmoothingQuality = 'high';
  context.drawImage(picture, 0, 0, context.canvas.width, context.canvas.height);
  picture.close();
  const packed = await packPicture(context);
  // `packPicture` works from this canvas, so it is given back only after the wait.
  giveBack(context.canvas);
  return packed;
}
