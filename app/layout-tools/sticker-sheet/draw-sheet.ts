import { designIndexAt } from './cell-designs.ts';
import { type CutShape, isPreset, REGISTRATION_MARKS, type RegistrationMarks } from './modes.ts';
import type { StickerSheet } from './sheet.ts';

export type Box = { x: number; y: number; width: number; height: number };

/** A box that is a rectangle, one with round corners, or the ellipse in it. */
export type Outline = Box & { isRound: boolean; radius: number };

/** What a sheet is drawn on: the preview or a PDF. All lengths are points. */
type SheetSurface = {
  /** The line along which a preset is cut. */
  cutLine: (box: Box) => void;
  /** The design with this index, or the main one for -1, stretched over its box. */
  design: (index: number, box: Box, clip: Outline | null) => void;
  /** The line that the plotter will cut. */
  cutShape: (outline: Outline) => void;
  stroke: (box: Box, width: number, color: string) => void;
  line: (line: StickerSheet['line']) => void;
  marks: (marks: RegistrationMarks) => void;
};

export const MARK_COLOR = [33, 31, 28] as const;

export function drawStickerSheet({ mode, grid, extras, shape, stroke, line }: StickerSheet, on: SheetSurface): void {
  for (let row = 0; row < grid.rows; row++) {
    for (let col = 0; col < grid.cols; col++) {
      const x = grid.startX + col * grid.stepX;
      const y = grid.startY + row * grid.stepY;
      const box = { x, y, width: grid.imgW, height: grid.imgH };
      const cutBox = { x: x + grid.offsetX, y: y + grid.offsetY, width: grid.cutW, height: grid.cutH };
      if (isPreset(mode)) on.cutLine(cutBox);
      // The print goes over the cut by the bleed, also around a corner.
      const clip = shape && shape.kind !== 'RECT' ? outlineOf(box, shape.kind, shape.radius + shape.bleed) : null;
      on.design(designIndexAt(extras, row, col, grid), box, clip);
      if (shape) on.cutShape(outlineOf(cutBox, shape.kind, shape.radius));
      if (stroke) on.stroke(insetBox(box, stroke.width / 2), stroke.width, stroke.color);
    }
  }
  if (line.text && line.size > 0) on.line(line);
  const marks = REGISTRATION_MARKS[mode];
  if (marks) on.marks(marks);
}

function outlineOf(box: Box, kind: CutShape, radius: number): Outline {
  const isRound = kind === 'CIRCLE' || kind === 'OVAL';
  const isCornered = kind === 'ROUNDED';
  return { ...box, isRound, radius: isCornered ? Math.min(radius, box.width / 2, box.height / 2) : 0 };
}

function insetBox({ x, y, width, height }: Box, by: number): Box {
  return { x: x + by, y: y + by, width: width - 2 * by, height: height - 2 * by };
}
