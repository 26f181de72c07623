import { designIndexAt } from './cell-designs.ts';
import type { StickerGrid } from './fit-grid.ts';
import { type CutShape, isPreset, REGISTRATION_MARKS, type RegistrationMarks } from './modes.ts';
import type { StickerSheet } from './sheet.ts';

export type Box = { x: number; y: number; width: number; height: number };

/** A box that is a rectangle, one with round corners, or the ellipse in it. */
export type Outline = Box & { isRound: boolean; radius: number };

/** What a sheet is drawn on: the preview or a PDF. All lengths are points. */
type SheetSurface = {
  /** The line along which a preset is cut. */
  cutLine: (box: Box) => void;
  /** The design with this index, or the main one for -1, stretched over its box, and seen only within all the clips. */
  design: (index: number, box: Box, clips: readonly Outline[]) => void;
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
      on.design(designIndexAt(extras, row, col, grid), box, shape ? clipsOf(shape, box, grid, row, col) : []);
      if (shape) on.cutShape(outlineOf(cutBox, shape.kind, shape.radius));
      if (stroke) on.stroke(insetBox(box, stroke.width / 2), stroke.width, stroke.color);
    }
  }
  if (line.text && line.size > 0) on.line(line);
  const marks = REGISTRATION_MARKS[mode];
  if (marks) on.marks(marks);
}

type Shape = NonNullable<StickerSheet['shape']>;

/** The print goes over the cut by the bleed, also around a corner, but no further than halfway to the next sticker. */
function clipsOf({ kind, radius, bleed }: Shape, box: Box, grid: StickerGrid, row: number, col: number): Outline[] {
  const clips = kind === 'RECT' ? [] : [outlineOf(box, kind, radius + bleed)];
  const overX = Math.max(0, box.width - grid.stepX) / 2;
  const overY = Math.max(0, box.height - grid.stepY) / 2;
  if (overX === 0 && overY === 0) return clips;
  const left = col > 0 ? overX : 0;
  const right = col < grid.cols - 1 ? overX : 0;
  const top = row > 0 ? overY : 0;
  const bottom = row < grid.rows - 1 ? overY : 0;
  const room = { x: box.x + left, y: box.y + top, width: box.width - left - right, height: box.height - top - bottom };
  return [...clips, outlineOf(room, 'RECT', 0)];
}

function outlineOf(box: Box, kind: CutShape, radius: number): Outline {
  const isRound = kind === 'CIRCLE' || kind === 'OVAL';
  const isCornered = kind === 'ROUNDED';
  return { ...box, isRound, radius: isCornered ? Math.min(radius, box.width / 2, box.height / 2) : 0 };
}

function insetBox({ x, y, width, height }: Box, by: number): Box {
  return { x: x + by, y: y + by, width: width - 2 * by, height: height - 2 * by };
}
