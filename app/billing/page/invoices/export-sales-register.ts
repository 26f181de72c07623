/*
 * Takes a filter to a saved spreadsheet in one run: it checks the days, asks for the invoices,
 * reads them, then loads the writer. Each early end shows its own message, so the caller has
 * nothing to report.
 */
import { type Invoice, readInvoice } from '#app/business/books/invoices.ts';
import { readRecords } from '#app/foundation/service/read-fields.ts';
import { request } from '#app/foundation/service/request.ts';
import { missWriter } from '#app/foundation/ui/files/download.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { type InvoiceFilter, invoicesPath } from './invoice-filter.ts';

/** Saves every invoice that fits the filter, also those that the list leaves out. */
export async function exportSalesRegister(filter: InvoiceFilter): Promise<void> {
  const { from, to } = filter;
  // Days are compared as texts, which works because the year comes first: '2026-04-30' is greater
  // than '2026-04-01'. A range with one open end passes.
  if (from && to && from > to) return showMessage('From date is after To date.');
  const answer = await request<Partial<Invoice>[]>(invoicesPath(filter, { all: true }), { on401: 'refuse' });
  // A good answer that holds no list counts as a failure, so that it isn't taken for a filter
  // without matches.
  if (!answer.ok || !Array.isArray(answer.body)) return showMessage('Could not load invoices for the report.');
  const invoices = readRecords(answer.body).map(readInvoice);
  if (invoices.length === 0) return showMessage('No invoices match these filters.');
  try {
    // The register is seldom wanted, and its writer weighs much.
    const { registerFileName, writeSalesRegister } = await import('./sales-register.ts');
    await writeSalesRegister(invoices, registerFileName(filter));
  } catch {
    // Gets here when the import fails and also when the writing does.
    await missWriter();
  }
}
