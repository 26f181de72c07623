import type { Cell, SheetOptions } from 'write-excel-file/browser';
import { downloadBlob } from './download.ts';

export type WorkbookColumn<Row> = {
  header: string;
  /** In characters. */
  width: number;
  value: (row: Row) => string | number | null | undefined;
  /** Its texts are days, as "2026-05-31". Those that are none stay texts. */
  isDay?: boolean;
  /** How numbers and days are written, in the spreadsheet's own signs: "#,##0.00", "dd-mm-yyyy". */
  format?: string;
};

type Workbook<Row> = {
  /** What its one sheet is called. */
  sheet: string;
  columns: readonly WorkbookColumn<Row>[];
  rows: readonly Row[];
};

const BORDER = { borderColor: '#94A3B8', borderStyle: 'thin' } as const;

/**
 * Saves a table as a spreadsheet with borders and a marked first row, which stays in sight. The writer is loaded with
 * the first one; this throws when it can't be.
 */
export async function downloadWorkbook<Row>(fileName: string, { sheet, columns, rows }: Workbook<Row>): Promise<void> {
  const { default: writeWorkbook } = await import('write-excel-file/browser');
  const head = columns.map(
    ({ header }): Cell => ({
      ...BORDER,
      value: header,
      type: String,
      fontWeight: 'bold',
      backgroundColor: '#E2E8F0',
    }),
  );
  const body = rows.map((row) => columns.map((column) => toCell(column, column.value(row) ?? '')));
  const options: SheetOptions<Blob> = { sheet, columns: columns.map(({ width }) => ({ width })), stickyRowsCount: 1 };
  downloadBlob(fileName, await writeWorkbook([head, ...body], options).toBlob());
}

function toCell({ isDay, format }: Pick<WorkbookColumn<unknown>, 'isDay' | 'format'>, value: string | number): Cell {
  if (typeof value === 'number') return { ...BORDER, value, type: Number, format, align: 'right' };
  // A day alone is its first moment in UTC, which is how the writer reads dates: none moves to the day before.
  const day = isDay ? new Date(value) : null;
  if (day && !Number.isNaN(day.getTime())) return { ...BORDER, value: day, type: Date, format };
  return { ...BORDER, value, type: String };
}
