/*
 * Writes the open commission sheet as a workbook or as a PDF and hands it over as a download. Both
 * take their columns from `commissionColumns` with the same view, so a column that the viewer
 * doesn't see is in neither, and both are named by `sheetFileName`. The workbook keeps figures as
 * numbers with a format beside them, while the PDF gets them as finished text.
 */
import { indiaDay } from '#app/foundation/text/dates.ts';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { downloadBlob } from '#app/foundation/ui/files/download.ts';
import { downloadWorkbook, type WorkbookColumn } from '#app/foundation/ui/files/download-workbook.ts';
import { type ColumnHeader, commissionColumns, isFigure, type SheetView } from './columns.ts';
import type { CommissionRow, CommissionSheet } from './records.ts';
import type { SheetChoice } from './use-commission.ts';

/** An open sheet, as who looks at it sees it. */
export type SheetToSave = { sheet: CommissionSheet; choice: SheetChoice; view: SheetView };

/**
 * Groups the digits and shows two decimals, so 1234.5 reads 1,234.50. A text such as "—" in the
 * same column isn't changed by it.
 */
const MONEY = '#,##0.00';

/** How wide the columns of the workbook are, in characters, and how their numbers are written. */
const WORKBOOK_LOOKS: Record<ColumnHeader, { width: number; format?: string }> = {
  Date: { width: 10, format: 'dd/mm/yy' },
  Invoice: { width: 14 },
  'Party Name': { width: 32 },
  Item: { width: 28 },
  'Size / GSM': { width: 20 },
  'Order Status': { width: 26 },
  Qty: { width: 10, format: '#,##0' },
  Amount: { width: 14, format: MONEY },
  'Rate Total': { width: 14, format: MONEY },
  'Disc%': { width: 10 },
  Cost: { width: 14, format: MONEY },
  'Gr. Profit': { width: 14, format: MONEY },
  Margin: { width: 10 },
  'Rate%': { width: 8 },
  'Balance Due': { width: 14, format: MONEY },
  Commission: { width: 14, format: MONEY },
};

/**
 * Joins each column with its entry in `WORKBOOK_LOOKS`, whose type asks for every header: a new
 * column doesn't compile until it has a width there. For the date the column's own `value`, a
 * finished text, is replaced.
 */
export async function saveWorkbook({ sheet, choice, view }: SheetToSave): Promise<void> {
  await downloadWorkbook(sheetFileName(choice, 'xlsx'), {
    sheet: `Commission ${choice.month}`,
    rows: sheet.rows,
    columns: commissionColumns(view).map(
      ({ header, value }): WorkbookColumn<CommissionRow> => ({
        header,
        ...WORKBOOK_LOOKS[header],
        // A date to the spreadsheet, so that it sorts.
        ...(header === 'Date' ? { isDay: true, value: ({ date }) => indiaDay(date) } : { value }),
      }),
    ),
  });
}

/**
 * In points, the `unit` of the document. The heading lines and the table share it, so that their
 * left edges meet.
 */
const MARGIN = 40;
/**
 * The fonts are registered under this name, and both `setFont` and the table must ask for the same
 * one.
 */
const FONT = 'Noto Sans';

/** The writer and its fonts are loaded with the first one; this throws when they can't be. */
export async function savePdf({ sheet, choice, view }: SheetToSave): Promise<void> {
  const [{ jsPDF }, { autoTable }, { loadFonts }, { tableWriter, writeLine }] = await Promise.all([
    import('jspdf'),
    import('jspdf-autotable'),
    import('./pdf-fonts.ts'),
    import('./pdf-text.ts'),
  ]);
  const { agent, month } = choice;
  const document = new jsPDF({ orientation: 'landscape', unit: 'pt', format: 'a4', compress: true });
  // A font takes two steps in jsPDF: its file goes into the document's own file store, then it is
  // registered from there, so the file name must be the same in both. This has to come before any
  // text is written in it.
  for (const { weight, base64 } of await loadFonts()) {
    document.addFileToVFS(`${weight}.ttf`, base64);
    document.addFont(`${weight}.ttf`, FONT, weight);
  }
  document.setFont(FONT, 'normal');

  // The heading is placed by hand, with lines at 40, 58 and 76 points and the table from 90. A
  // further line or a larger font means moving `startY` as well.
  document.setFontSize(14);
  writeLine(document, `Commission Sheet — ${agent.name} — ${month}`, MARGIN, 40);
  const state = sheet.verification ? `Verified by ${sheet.verification.verifiedBy}` : 'Not verified';
  const facts = [`Category ${agent.category || '—'}`, `Commission Rate ${sheet.commissionPct}%`, state];
  // Size and colour hold for all that is written after them, so each line sets its own first.
  document.setFontSize(9).setTextColor(90);
  writeLine(document, facts.join('   ·   '), MARGIN, 58);
  const sums = [
    `Total Sales: ${formatMoney(sheet.saleTotal)}`,
    `Commission: ${formatMoney(sheet.commissionTotal)}`,
    `Bonus: ${formatMoney(sheet.bonus)}`,
    `TOTAL PAYABLE: ${formatMoney(sheet.totalPayable)}`,
  ];
  document.setFontSize(10).setTextColor(20).text(sums.join('    '), MARGIN, 76);

  // The same `styles` go to the heading and to the cells of a column, which keeps a heading on the
  // side of its figures.
  const columns = commissionColumns(view).map((column) => ({
    ...column,
    styles: { halign: isFigure(column.header) ? 'right' : 'left' } as const,
  }));
  // `columnStyles` goes by position, and the place of "Disc%" depends on the view. Where that
  // column is left out, `findIndex` gives -1, a key that fits no column.
  autoTable(document, {
    startY: 90,
    margin: { left: MARGIN, right: MARGIN },
    styles: { font: FONT, fontSize: 7, cellPadding: 3, overflow: 'linebreak' },
    headStyles: { fillColor: [51, 65, 85], textColor: 255, fontSize: 7.5 },
    ...tableWriter(),
    // Or "No disc" would make every row two lines high.
    columnStyles: { [columns.findIndex(({ header }) => header === 'Disc%')]: { minCellWidth: 34 } },
    head: [columns.map(({ header, styles }) => ({ content: header, styles }))],
    body: sheet.rows.map((row) =>
      columns.map(({ value, styles }) => {
        // A column may give a number on one line and a text on the next, such as a balance or
        // "Paid", so this is decided for each cell.
        const cell = value(row);
        return { content: typeof cell === 'number' ? formatNumber(cell) : cell, styles };
      }),
    ),
  });
  downloadBlob(sheetFileName(choice, 'pdf'), document.output('blob'));
}

/** "Commission_Desk_A_2_2026-05.pdf". Only characters that every device takes in a file's name are left. */
export function sheetFileName({ agent, month }: SheetChoice, extension: string): string {
  // The `+` makes one underscore of a whole run: "Desk A. 2" becomes "Desk_A_2". Only the name is
  // changed; month and extension go in as they are.
  return `Commission_${agent.name.replace(/[^A-Za-z0-9_]+/g, '_')}_${month}.${extension}`;
}
