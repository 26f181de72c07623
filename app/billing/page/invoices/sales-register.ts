/*
 * Describes the sales register as a spreadsheet and has it downloaded. COLUMNS rules the whole
 * sheet: the invoice rows take their cells from it, and registerTotal walks the same array, so
 * each sum lands under its own column. Only columns with a `field` are added up.
 */
import type { Invoice } from '#app/business/books/invoices.ts';
import { indiaDay } from '#app/foundation/text/dates.ts';
import { downloadWorkbook, type WorkbookColumn } from '#app/foundation/ui/files/download-workbook.ts';
import type { InvoiceFilter } from './invoice-filter.ts';

type AmountField = 'totalAmount' | 'taxableAmount' | 'discountAmount' | 'igstAmount' | 'sgstAmount' | 'cgstAmount';

/**
 * Makes a money column. It carries `field` beside `value` because registerTotal needs to know that
 * the column can be summed, which a function alone doesn't tell.
 */
const amount = (header: string, width: number, field: AmountField) => ({
  header,
  width,
  value: (invoice: Invoice) => invoice[field],
  format: '#,##0.00',
  field,
});

/**
 * The order here is the order in the sheet and in the total row, and the tests spell out that row
 * cell by cell.
 */
const COLUMNS: readonly (WorkbookColumn<Invoice> & { field?: AmountField })[] = [
  {
    header: 'Date',
    width: 12,
    value: ({ issueDate }) => indiaDay(issueDate),
    isDay: true,
    format: 'dd-mm-yyyy',
  },
  { header: 'Invoice Number', width: 12, value: ({ invoiceNumber }) => invoiceNumber },
  {
    header: 'Type of Customer',
    width: 15,
    // A number of nothing but spaces counts as none and gives Unregistered.
    value: ({ gstNumber }) => (gstNumber.trim() ? 'Registered' : 'Unregistered'),
  },
  { header: 'Voucher Type', width: 11, value: () => 'Sales' },
  { header: 'Party Name', width: 34, value: ({ customerName }) => customerName },
  { header: 'Phone No', width: 13, value: ({ customerPhone }) => customerPhone },
  {
    header: 'Location (City / State)',
    width: 26,
    // A missing part takes its slash with it: with no city and the state Kerala the cell reads
    // "Kerala".
    value: ({ customerCity, customerState }) => [customerCity, customerState].filter(Boolean).join(' / '),
  },
  amount('Total Amount (₹)', 14, 'totalAmount'),
  amount('Taxable Amt (₹)', 14, 'taxableAmount'),
  amount('Discount (₹)', 12, 'discountAmount'),
  amount('IGST (₹)', 12, 'igstAmount'),
  amount('SGST (₹)', 12, 'sgstAmount'),
  amount('CGST (₹)', 12, 'cgstAmount'),
  { header: 'Seller Name', width: 22, value: ({ salesAgentName }) => salesAgentName },
];

/** A spreadsheet of invoices for the accountant, with their sums. */
export async function writeSalesRegister(invoices: readonly Invoice[], fileName: string): Promise<void> {
  await downloadWorkbook(fileName, {
    sheet: 'Sales Register',
    columns: COLUMNS,
    rows: invoices,
    total: registerTotal(invoices),
  });
}

/** The last row of the register, cell by cell. */
export function registerTotal(invoices: readonly Invoice[]): (string | number)[] {
  return COLUMNS.map(({ header, field }) => {
    // The word goes under the location, just left of the first sum. It is found by its heading, so
    // a heading that no longer starts with "Location" would leave the row without it.
    if (!field) return header.startsWith('Location') ? 'Total' : '';
    // An absent amount counts as 0, as a single undefined would turn the whole sum into NaN.
    const sum = invoices.reduce((total, invoice) => total + (invoice[field] ?? 0), 0);
    // Rounded once, after adding: 30.000000000000004 becomes 30 and then 0.3.
    return Math.round(sum * 100) / 100;
  });
}

/** "Sales_Register_Registered_2026-04-01_to_today.xlsx" */
export function registerFileName({ from, to, gstType }: Omit<InvoiceFilter, 'search'>): string {
  // A type other than these two adds nothing to the name, as when all customers are chosen.
  const type = { registered: '_Registered', unregistered: '_Unregistered' }[gstType] ?? '';
  // One day is enough to name a range, and the open end is then called start or today. With
  // neither day this part is left out.
  const days = from || to ? `_${from || 'start'}_to_${to || 'today'}` : '';
  return `Sales_Register${type}${days}.xlsx`;
}
