/*
 * Puts the invoices tab together. It holds the list and its filter, the sendings under way and the
 * invoice whose remark is open, and passes them down to the filters, the list and the dialog. An
 * invoiceId in the address of the page narrows the rows that are already loaded; it is not part of
 * the request to the service.
 */
import { useMemo } from 'react';
import { Link, useSearchParams } from 'react-router';
import { SearchedRows } from '#app/billing/page/searched-rows.tsx';
import type { Invoice } from '#app/business/books/invoices.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { useOpenDialog } from '#app/foundation/ui/windows/use-open-dialog.ts';
import { InvoiceFilters } from './invoice-filters.tsx';
import { InvoiceList } from './invoice-list.tsx';
import { RemarkDialog } from './remark-dialog.tsx';
import { useInvoices } from './use-invoices.ts';

/**
 * One array for all renders: a new `[]` each time would make the memoized InvoiceList draw again
 * for nothing.
 */
const NONE: Invoice[] = [];

/** The GST invoices that the service makes for orders. */
export function InvoicesTab() {
  const invoices = useInvoices();
  const { list } = invoices;
  // A search may hide the row of what is still on its way, and the dialog outlives its row.
  const sharing = useLongRuns('invoices by WhatsApp');
  // Keeps the invoice itself and not its id, so that the dialog still knows the remark the person
  // saw on opening it.
  const remark = useOpenDialog<Invoice>();
  const [address] = useSearchParams();
  /** The accounts desk links to one of them. */
  const linkedId = address.get('invoiceId');
  // Stays undefined until there are rows, which hides the count and keeps "No invoices found."
  // away; only a loaded list can have a length of 0. The memo keeps a filtered array the same
  // between renders.
  const shown = useMemo(
    () => (linkedId ? list.data?.filter(({ id }) => id === linkedId) : list.data),
    [list.data, linkedId],
  );
  // The filter is a new object at each render, so the list gets its view as JSON text, which is
  // equal whenever the values are.
  return (
    <div className="flex flex-col gap-3">
      {linkedId && (
        <Notice
          tone="info"
          actions={
            <Link to="/billing" className="font-medium text-blue-700 hover:underline phone:-my-3 phone:py-3">
              Show all invoices
            </Link>
          }
        >
          Showing invoice linked from Accounts.
        </Notice>
      )}
      <InvoiceFilters invoices={invoices} count={shown?.length} />
      <SearchedRows list={list} what="the invoices" isEmpty={shown?.length === 0} empty="No invoices found.">
        <InvoiceList
          invoices={shown ?? NONE}
          view={JSON.stringify([invoices.filter, linkedId])}
          reload={list.reload}
          share={sharing.run}
          isShared={sharing.isBusy}
          onRemark={remark.open}
        />
      </SearchedRows>
      {remark.subject && (
        <RemarkDialog
          invoice={remark.subject}
          reload={list.reload}
          onSaved={(text) => remark.subject && invoices.showRemark(remark.subject.id, text)}
          onClose={remark.close}
        />
      )}
    </div>
  );
}
