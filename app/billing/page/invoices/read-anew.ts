import { type Invoice, readInvoice } from '#app/business/books/invoices.ts';
import { readRows } from '#app/foundation/service/use-send-new.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import { invoicesPath } from './invoice-filter.ts';

/** An invoice as it stands now, whatever the list is narrowed to: among those with its number. */
export function readAnew({ invoiceNumber }: Invoice) {
  const path = invoicesPath({ search: invoiceNumber, from: '', to: '', gstType: '' });
  return readRows(path, (rows: Partial<Invoice>[]) => asList(rows).map(readInvoice));
}
