/*
 * Turns a grid of stickers into the plotter's pen commands, and those into the text of a cut file.
 * `cutCommands` converts points on the page to plotter units, has each shape outlined as a list of
 * points and writes each list as one stroke. Points stay unrounded until `penStroke` writes them.
 * `toyocutFile` then encodes the finished commands.
 */
import { POINTS_PER_INCH } from '#app/layout-tools/image-kit/lengths.ts';
import type { StickerGrid } from '../fit-grid.ts';
import type { CutShape } from '../modes.ts';
import { PLOTTER_CODE } from './plotter-code.ts';

/** Down the page and across it, from the first registration dot, in the plotter's units. */
type Point = readonly [down: number, across: number];

/**
 * 1016 units to the inch, so one is 0.025 mm.
 */
const PLOTTER_UNITS_PER_POINT = 1016 / POINTS_PER_INCH;
const FIRST_DOT = 31.68;
const LAST_DOT = { x: 850.32, y: 1282.32 };

/** How far the knife goes on over the start of a line, so that no thread of paper holds the sticker. */
const OVERCUT = 45;

type ShapeToCut = { kind: CutShape; radius: number };

/** The whole file: what the plotter does, in its own characters. */
export function toyocutFile(commands: string): string {
  return PLOTTER_CODE.prefix + encodeCutText(commands) + PLOTTER_CODE.suffix;
}

export function encodeCutText(commands: string): string {
  // A character without a code stops the whole file. A decimal point is one, so coordinates must
  // be whole numbers by now.
  return Array.from(commands, (character) => {
    const code = Object.hasOwn(PLOTTER_CODE.characters, character) && PLOTTER_CODE.characters[character];
    if (typeof code !== 'string') throw new Error(`Unexpected character in cut file: ${character}`);
    return code;
  }).join('');
}

/** Pen commands: a frame through the dots, then every shape, from the last one back to the first. */
export function cutCommands(grid: StickerGrid, shape: ShapeToCut): string {
  // Rounded here because `down` is also written as it is in the last command, which parks the pen.
  const [down, across] = toPlotterPoint(LAST_DOT.x, LAST_DOT.y).map(Math.round) as [number, number];
  const frame = penStroke([
    [down, across / 2],
    [down, across],
    [0, across],
    [0, 0],
    [down, 0],
    [down, across / 2],
    [down, across / 2 + OVERCUT],
  ]);
  let shapes = '';
  for (let row = grid.rows - 1; row >= 0; row--) {
    for (let col = grid.cols - 1; col >= 0; col--) {
      // The grid starts at the edge of the print; the offset leads from there to the cut.
      const x = grid.startX + col * grid.stepX + grid.offsetX;
      const y = grid.startY + row * grid.stepY + grid.offsetY;
      const corners = [toPlotterPoint(x, y), toPlotterPoint(x + grid.cutW, y + grid.cutH)] as const;
      shapes += penStroke(outlineOf(...corners, shape));
    }
  }
  return `PU0,0;PD0,0,0,40;${frame}${shapes}PU${down},0;`;
}

function toPlotterPoint(x: number, y: number): Point {
  return [(y - FIRST_DOT) * PLOTTER_UNITS_PER_POINT, (x - FIRST_DOT) * PLOTTER_UNITS_PER_POINT];
}

/**
 * The pen goes to the first point raised and through the others lowered. Without points nothing is
 * written.
 */
function penStroke([start, ...others]: Point[]): string {
  const write = (points: Point[]) => points.flat().map(Math.round).join(',');
  return start ? `PU${write([start])};PD${write(others)};` : '';
}

function outlineOf([top, left]: Point, [bottom, right]: Point, { kind, radius }: ShapeToCut): Point[] {
  const middle: Point = [(top + bottom) / 2, (left + right) / 2];
  const halfHeight = (bottom - top) / 2;
  const halfWidth = (right - left) / 2;
  const start: Point = [top, middle[1]];
  if (kind === 'CIRCLE' || kind === 'OVAL') {
    // An angle of 0 points down the page and PI up, so falling angles run from the top over the
    // right side. Dividing by the smaller half keeps the overcut from getting too short on an
    // oval: for a circle of 508 it is 45 / 508, about 0.09 radians.
    const end = -Math.PI - OVERCUT / Math.max(1, Math.min(halfHeight, halfWidth));
    return [
      start,
      ...arcPoints(middle, halfHeight, halfWidth, Math.PI, -Math.PI),
      pointOnArc(middle, halfHeight, halfWidth, end),
    ];
  }
  const asked = kind === 'ROUNDED' ? radius * PLOTTER_UNITS_PER_POINT : 0;
  // Held to half the shorter side, since larger corners would overlap.
  const corner = Math.max(0, Math.min(asked, halfHeight, halfWidth));
  // Quarter 2 leads from the top to the right, 1 to the bottom, 0 to the left and -1 back to the
  // top.
  const turn = (down: number, across: number, quarter: number): Point[] =>
    corner > 0 ? arcPoints([down, across], corner, corner, (quarter * Math.PI) / 2, ((quarter - 1) * Math.PI) / 2) : [];
  return [
    start,
    [top, right - corner],
    ...turn(top + corner, right - corner, 2),
    [bottom - corner, right],
    ...turn(bottom - corner, right - corner, 1),
    [bottom, left + corner],
    ...turn(bottom - corner, left + corner, 0),
    [top + corner, left],
    ...turn(top + corner, left + corner, -1),
    start,
    [top, Math.min(start[1] + OVERCUT, right - corner)],
  ];
}

/** Short straight cuts along an arc, without its start. Angles are radians. */
function arcPoints(middle: Point, downRadius: number, acrossRadius: number, start: number, end: number): Point[] {
  const LONGEST_CUT = 60;
  // Measured with the larger radius, so no cut on an oval is longer than the limit.
  const cuts = Math.ceil((Math.abs(end - start) * Math.max(downRadius, acrossRadius)) / LONGEST_CUT);
  const count = Math.max(4, cuts);
  // Counting from `index + 1` leaves out the start, which the caller has already written, and ends
  // exactly at `end`.
  return Array.from({ length: count }, (_, index) =>
    pointOnArc(middle, downRadius, acrossRadius, start + ((end - start) * (index + 1)) / count),
  );
}

function pointOnArc([down, across]: Point, downRadius: number, acrossRadius: number, angle: number): Point {
  return [down + downRadius * Math.cos(angle), across + acrossRadius * Math.sin(angle)];
}
