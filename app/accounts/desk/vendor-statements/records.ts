import { sheetNoText } from '#app/business/production/sheets.ts';
import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';
import type { BadgeTone } from '#app/foundation/ui/badge.tsx';

type StatementType = {
  label: string;
  tone: BadgeTone;
  /** What the paths that mark it paid call it. */
  path: string;
};

/** The two ways in which vendors work: on one order item, or on a whole press sheet. */
export const VENDOR_STATEMENT_TYPES = {
  JOBWORK: { label: 'Job Work', tone: 'sky', path: 'jobwork' },
  SHEET_STAGE: { label: 'Sheet', tone: 'violet', path: 'sheet-stage' },
} as const satisfies Record<string, StatementType>;

/** One piece of outside work, of GET /accounts/vendor-statements. */
export type VendorStatementEntry = {
  id: string;
  type: keyof typeof VENDOR_STATEMENT_TYPES;
  vendorName: string;
  /** What the vendor gets for it. */
  cost: number;
  isPaid: boolean;
  paidAt: string;
  /** When the work was given out. */
  createdAt: string;

  // Of job work.
  description: string;
  productName: string;
  productSku: string;
  orderNo: string;
  customerName: string;
  vendorInvoiceNo: string;

  // Of work on a sheet.
  sheetNo: string;
  sheetGsm: string;
  sheetSize: string;
  products: SheetProduct[];
};

/** An order item that stands on the sheet. */
export type SheetProduct = { productName: string; orderNo: string; customerName: string };

/** An entry as its type says, whatever the service left out. */
export function readStatementEntry(entry: Partial<VendorStatementEntry>): VendorStatementEntry {
  return {
    id: readText(entry.id),
    type: entry.type === 'JOBWORK' ? 'JOBWORK' : 'SHEET_STAGE',
    vendorName: readText(entry.vendorName),
    cost: readAmount(entry.cost) ?? 0,
    isPaid: entry.isPaid === true,
    paidAt: readText(entry.paidAt),
    createdAt: readText(entry.createdAt),
    description: readText(entry.description),
    productName: readText(entry.productName),
    productSku: readText(entry.productSku),
    orderNo: readText(entry.orderNo),
    customerName: readText(entry.customerName),
    vendorInvoiceNo: readText(entry.vendorInvoiceNo),
    sheetNo: sheetNoText(readText(entry.sheetNo)),
    sheetGsm: readText(entry.sheetGsm),
    sheetSize: readText(entry.sheetSize),
    products: readRecords(entry.products).map(({ productName, orderNo, customerName }) => ({
      productName: readText(productName),
      orderNo: readText(orderNo),
      customerName: readText(customerName),
    })),
  };
}
