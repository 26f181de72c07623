import type { Cell, CellObject, Feature, SheetOptions } from 'write-excel-file/browser';
import { downloadBlob } from '#app/foundation/ui/files/download.ts';
import type { MonthlyAttendanceReport, MonthlyReportRow } from './records.ts';

type Style = Omit<CellObject, 'value' | 'type'>;

const GRID = { borderColor: '#94A3B8', borderStyle: 'thin' } as const;

/** How a row looks by its kind, and the first column that looks so. Titles have one cell. */
const STYLES: Record<string, { from: 0 | 1; onlyFirst?: boolean; style: Style }> = {
  title: { from: 0, onlyFirst: true, style: { fontWeight: 'bold', fontSize: 14 } },
  info: { from: 0, onlyFirst: true, style: { textColor: '#475569' } },
  employee: {
    from: 1,
    style: { fontWeight: 'bold', fontSize: 12, textColor: '#FFFFFF', backgroundColor: '#1E3A8A' },
  },
  summaryLabels: {
    from: 1,
    style: {
      ...GRID,
      fontWeight: 'bold',
      fontSize: 9,
      backgroundColor: '#DBEAFE',
      align: 'center',
      alignVertical: 'center',
      wrap: true,
      height: 42,
    },
  },
  summaryValues: { from: 1, style: { ...GRID, fontWeight: 'bold', align: 'center' } },
  columns: { from: 0, style: { ...GRID, fontWeight: 'bold', backgroundColor: '#E2E8F0' } },
  day: { from: 0, style: GRID },
};

const TONE_FILLS: Record<string, string> = {
  review: '#FEF3C7',
  absent: '#FEE2E2',
  leave: '#DCFCE7',
  off: '#F1F5F9',
};

/** Of the columns A to O, in characters. */
const WIDTHS = [6, 22, 13, 17, 10, 10, 10, 10, 10, 10, 8, 11, 24, 26, 11];

/** Saves the month of every employee as a spreadsheet. The writer is loaded with the first one. */
export async function writeAttendanceWorkbook(report: MonthlyAttendanceReport): Promise<void> {
  const { default: writeWorkbook } = await import('write-excel-file/browser');
  const options: SheetOptions<Blob> = { sheet: report.sheetName, columns: WIDTHS.map((width) => ({ width })) };
  const features = [hideColumns(report.hiddenColumns)];
  downloadBlob(report.fileName, await writeWorkbook(report.rows.map(toCells), options, { features }).toBlob());
}

export function toCells({ kind, cells, tone }: MonthlyReportRow): Cell[] {
  const look = Object.hasOwn(STYLES, kind) ? STYLES[kind] : undefined;
  const backgroundColor = kind === 'day' && tone && Object.hasOwn(TONE_FILLS, tone) ? TONE_FILLS[tone] : undefined;
  return cells.map((value, column): Cell => {
    const isStyled = look && (look.onlyFirst ? column === 0 : column >= look.from);
    if (!isStyled) return value === null ? null : withType(value);
    if (kind === 'employee') {
      // One band up to the row's last cell; what it covers has no cells of its own.
      if (column > 1) return null;
      return { ...withType(value ?? ''), ...look.style, ...(cells.length > 2 && { columnSpan: cells.length - 1 }) };
    }
    if (value === null && look.onlyFirst) return null;
    // An empty text carries the borders and the fill on.
    return { ...withType(value ?? ''), ...look.style, ...(backgroundColor && { backgroundColor }) };
  });
}

function withType(value: string | number): CellObject {
  return typeof value === 'number' ? { value, type: Number } : { value: String(value), type: String };
}

/** The writer itself can't hide a column. */
export function hideColumns(hidden: readonly number[]): Feature<Blob | File | ArrayBuffer> {
  return {
    files: {
      transform: {
        'xl/worksheets/sheet{id}.xml': {
          transformElementAttributes: (tag, attributes) =>
            tag === 'col' && hidden.includes(Number(attributes.min) - 1) ? { ...attributes, hidden: 1 } : attributes,
        },
      },
    },
  };
}
