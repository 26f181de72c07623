import type { Cell, SheetOptions } from 'write-excel-file/browser';
import { downloadBlob } from './download.ts';

export type WorkbookColumn<Row> = {
  header: string;
  /** In characters. */
  width: number;
  value: (row: Row) => CellValue;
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
  /** Stands above the table: what it is, and facts such as whom it is about. */
  heading?: { title: string; facts: readonly (readonly [label: string, value: string])[] };
  /** The last row, in bold, with a value for each column. */
  total?: readonly CellValue[];
};

type CellValue = string | number | null | undefined;

const BORDER = { borderColor: '#94A3B8', borderStyle: 'thin' } as const;

/**
 * Saves a table as a spreadsheet with borders and a marked row of headers, which stays in sight. The writer is loaded
 * with the first one; this throws when it can't be.
 */
export async function downloadWorkbook<Row>(fileName: string, workbook: Workbook<Row>): Promise<void> {
  const { sheet, columns, rows, heading, total } = workbook;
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
  const above = heading ? headingRows(heading) : [];
  const below = total
    ? [columns.map((column, index): Cell => ({ ...toCell(column, total[index] ?? ''), fontWeight: 'bold' }))]
    : [];
  const options: SheetOptions<Blob> = {
    sheet,
    columns: columns.map(({ width }) => ({ width })),
    stickyRowsCount: above.length + 1,
  };
  downloadBlob(fileName, await writeWorkbook([...above, head, ...body, ...below], options).toBlob());
}

/** Ends with an empty row. */
function headingRows({ title, facts }: NonNullable<Workbook<unknown>['heading']>): Cell[][] {
  return [
    [{ value: title, type: String, fontWeight: 'bold', fontSize: 14 }],
    ...facts.map(([label, value]): Cell[] => [
      { value: label, type: String, fontWeight: 'bold' },
      { value, type: String },
    ]),
    [],
  ];
}

function toCell({ isDay, format }: Pick<WorkbookColumn<unknown>, 'isDay' | 'format'>, value: string | number) {
  if (typeof value === 'number') return { ...BORDER, value, type: Number, format, align: 'right' as const };
  // A day alone is its first moment in UTC, which is how the writer reads dates: none moves to the day before.
  const day = isDay ? new Date(value) : null;
  if (day && !Number.isNaN(day.getTime())) return { ...BORDER, value: day, type: Date, format };
  if (!format || isDay) return { ...BORDER, value, type: String };
  // An empty cell among figures takes one as they do. The writer refuses a format on a text, such as "—".
  if (value === '') return { ...BORDER, type: Number, format, align: 'right' as const };
  return { ...BORDER, value, type: String, align: 'right' as const };
}
