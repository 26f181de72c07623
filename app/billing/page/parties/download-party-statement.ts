/*
 * Turns a statement that is already loaded into a workbook: the columns make cells out of the
 * vouchers, and the function adds the heading, the closing row and the file name.
 */
import { indiaDay } from '#app/foundation/text/dates.ts';
import { downloadWorkbook, type WorkbookColumn } from '#app/foundation/ui/files/download-workbook.ts';
import { workbookName } from './party-texts.ts';
import type { PartyStatement, PartyVoucher } from './records.ts';

/**
 * Shows 1234.5 as 1,234.50, while the cell keeps the number.
 */
const MONEY = '#,##0.00';

/**
 * A debit or credit of 0 becomes null and so an empty cell, but a balance of 0 is written as a
 * number.
 */
const COLUMNS: readonly WorkbookColumn<PartyVoucher>[] = [
  { header: 'Date', width: 12, isDay: true, format: 'dd-mm-yyyy', value: ({ date }) => indiaDay(date) },
  { header: 'Type', width: 9, value: ({ type }) => type },
  { header: 'Voucher No', width: 18, value: ({ voucherNo }) => voucherNo },
  { header: 'Particulars', width: 32, value: ({ particulars }) => particulars },
  { header: 'Debit (₹)', width: 13, format: MONEY, value: ({ debit }) => debit || null },
  { header: 'Credit (₹)', width: 13, format: MONEY, value: ({ credit }) => credit || null },
  { header: 'Balance (₹)', width: 13, format: MONEY, value: ({ balance }) => balance },
];

/** Saves a party's statement as a spreadsheet. Throws when its writer can't be loaded. */
export async function downloadPartyStatementXlsx(statement: PartyStatement): Promise<void> {
  const { customer, vouchers, totalBilled, totalReceived, balanceDue } = statement;
  // The closing row goes by position: three blanks, 'Total' under Particulars, then the sums under
  // Debit, Credit and Balance. A column added above needs its entry here too. The sums come from
  // the statement and are not added up from the vouchers.
  await downloadWorkbook(workbookName(customer.businessName), {
    sheet: 'Statement',
    heading: {
      title: 'Party Statement',
      facts: [
        ['Party', customer.businessName],
        ['Phone', customer.phone],
        ['GSTIN', customer.gstNumber || 'Unregistered'],
      ],
    },
    columns: COLUMNS,
    rows: vouchers,
    total: ['', '', '', 'Total', totalBilled, totalReceived, balanceDue],
  });
}
