import type { StickerGrid } from './fit-grid.ts';

/** A further design, for some columns and rows. They count from 1 and stand as typed; an empty end is the last one. */
export type ExtraDesign = CellRanges & { id: number; file: File };

export type CellRanges = { colFrom: string; colTo: string; rowFrom: string; rowTo: string };

type Counts = Pick<StickerGrid, 'cols' | 'rows'>;

/** The first and last of the columns or rows, counted from 0. The last stands before the first when there are none. */
export function parseCellRange(from: string, to: string, count: number): [first: number, last: number] {
  const first = Number.parseInt(from, 10);
  const last = Number.parseInt(to, 10);
  return [Math.max(1, first || 1) - 1, Math.min(count, Number.isNaN(last) ? count : last) - 1];
}

/** Which of the further designs fills a cell: the last that covers it, or -1 for the main one. */
export function designIndexAt(extras: readonly CellRanges[], row: number, col: number, { cols, rows }: Counts): number {
  return extras.findLastIndex(
    ({ colFrom, colTo, rowFrom, rowTo }) =>
      isWithin(col, parseCellRange(colFrom, colTo, cols)) && isWithin(row, parseCellRange(rowFrom, rowTo, rows)),
  );
}

function isWithin(index: number, [first, last]: [number, number]): boolean {
  return index >= first && index <= last;
}

export function countCells({ colFrom, colTo, rowFrom, rowTo }: CellRanges, { cols, rows }: Counts): number {
  const [firstCol, lastCol] = parseCellRange(colFrom, colTo, cols);
  const [firstRow, lastRow] = parseCellRange(rowFrom, rowTo, rows);
  return Math.max(0, lastCol - firstCol + 1) * Math.max(0, lastRow - firstRow + 1);
}

/** New designs take a column each, after those that are taken; the first column stays with the main design. */
export function withNewDesigns(extras: readonly ExtraDesign[], files: readonly File[], nextId: number): ExtraDesign[] {
  const taken = Math.max(1, ...extras.map(({ colTo }) => Number.parseInt(colTo, 10) || 0));
  const added = files.map((file, index) => {
    const column = String(taken + 1 + index);
    return { id: nextId + index, file, colFrom: column, colTo: column, rowFrom: '1', rowTo: '' };
  });
  return [...extras, ...added];
}
