import type { jsPDF } from 'jspdf';
import type { UserOptions } from 'jspdf-autotable';

/** What the writer's fonts have. Of other scripts it has no letters, or doesn't join them. */
const WRITTEN = /^[ -\u024f\u2010-\u2026\u20b9]*$/;

/** Pictures are this much finer than a point, as presses want them. */
const PIXELS = 4;
/** In heights of a letter: over the line, and with what hangs below it. */
const ABOVE = 1.3;
const HEIGHT = 1.9;

/** Writes a line. One in Hindi, Gujarati or Tamil is drawn by the browser, which can, and stands there as a picture. */
export function writeLine(document: jsPDF, line: string, x: number, y: number, room = Number.POSITIVE_INFINITY): void {
  const pen = WRITTEN.test(line) ? null : globalThis.document.createElement('canvas').getContext('2d');
  if (!pen) {
    document.text(line, x, y);
    return;
  }
  const size = document.getFontSize();
  const font = `${PIXELS * size}px sans-serif`;
  pen.font = font;
  // Some signs have no width of their own.
  const width = Math.max(1, Math.ceil(pen.measureText(line).width));
  pen.canvas.width = width;
  pen.canvas.height = Math.ceil(PIXELS * size * HEIGHT);
  // Another size takes back what was set.
  pen.font = font;
  pen.fillStyle = document.getTextColor();
  pen.fillText(line, 0, PIXELS * size * ABOVE);
  const widthInPoints = Math.min(room, width / PIXELS);
  document.addImage(pen.canvas, 'PNG', x, y - size * ABOVE, widthInPoints, size * HEIGHT, undefined, 'FAST');
}

/** Lets a table write its lines so. */
export function tableWriter(): Pick<UserOptions, 'willDrawCell' | 'didDrawCell'> {
  let lines: string[] = [];
  return {
    willDrawCell: ({ cell }) => {
      lines = cell.text.every((line) => WRITTEN.test(line)) ? [] : cell.text;
      if (lines.length > 0) cell.text = [];
    },
    didDrawCell: ({ cell, doc }) => {
      const { x, y } = cell.getTextPos();
      const room = cell.width - cell.padding('horizontal');
      const size = doc.getFontSize();
      for (const [index, line] of lines.entries()) {
        writeLine(doc, line, x, y + size * (0.85 + index * doc.getLineHeightFactor()), room);
      }
    },
  };
}
