/*
 * Draws the invoices as a table, or as cards in a compact layout, and lets the list grow as its
 * end is reached. InvoiceList owns what the rows share: the PDF preview, the part of the list that
 * is shown, and the function that makes the buttons of an invoice. Table and cards get those
 * buttons ready made, so they work alike in both. Each row sits in a Boundary of its own, so that
 * one invoice that can't be drawn leaves a note in its place and the others stay.
 */
import { memo, type ReactNode } from 'react';
import { BalanceText } from '#app/billing/page/balance-text.tsx';
import { usePdfPreview } from '#app/billing/pdf/use-pdf-preview.tsx';
import type { Invoice } from '#app/business/books/invoices.ts';
import type { useBusy } from '#app/foundation/service/use-busy.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { type ListEnd, useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { useCompactLayout } from '#app/foundation/ui/page/use-compact-layout.ts';
import { InvoiceActions } from './invoice-actions.tsx';

type Busy = ReturnType<typeof useBusy>;

type InvoiceListProps = {
  /**
   * Has to stay the same array while nothing changes, since memo compares props by identity.
   */
  invoices: readonly Invoice[];
  /** Which list it is. Another one starts at its top. */
  view: string;
  /**
   * Each row gets it as onShared, so that a new WhatsApp status is loaded after a sending.
   */
  reload: () => unknown;
  /** What is on its way to customers, by the invoice. */
  share: Busy['run'];
  /**
   * Asked while drawing. Because of memo, a run that starts or ends shows on its button only if
   * some prop changes with it.
   */
  isShared: Busy['isBusy'];
  onRemark: (invoice: Invoice) => void;
};

/** Drawn anew only when the invoices change, not with each key in the search. */
export const InvoiceList = memo(function InvoiceList({
  invoices,
  view,
  reload,
  share,
  isShared,
  onRemark,
}: InvoiceListProps) {
  const isCompact = useCompactLayout();
  // `shown` is the part of the invoices drawn so far, and `end` marks the place behind the last of
  // them. Both layouts have to put that mark after their rows, the table in its box and the cards
  // below their list.
  const { shown, end } = useGrowingList(invoices, view, 50);
  // One preview for the whole list: the buttons of each row get the same object, and its dialog is
  // drawn once, after the rows.
  const preview = usePdfPreview();
  // In the props isShared is a question about any id; here it becomes the answer for this invoice.
  const actions = (invoice: Invoice) => (
    <InvoiceActions {...{ invoice, preview, share, onRemark }} isShared={isShared(invoice.id)} onShared={reload} />
  );
  return (
    <>
      {isCompact ? (
        <ul className="flex flex-col gap-2">
          {shown.map((invoice) => (
            <Boundary key={invoice.id} what={invoice.invoiceNumber} around={(note) => <li>{note}</li>}>
              <InvoiceCard invoice={invoice} actions={actions(invoice)} />
            </Boundary>
          ))}
        </ul>
      ) : (
        <InvoiceTable invoices={shown} actions={actions} end={end} />
      )}
      {isCompact && <div ref={end} />}
      {preview.dialog}
    </>
  );
});

type InvoiceTableProps = {
  invoices: readonly Invoice[];
  actions: (invoice: Invoice) => ReactNode;
  /**
   * Belongs on an element after the table, not in it, as a div can't stand among table rows.
   */
  end: ListEnd;
};

/**
 * The note of a failed row must itself be a table row, since a tbody takes nothing else in its
 * place. Its cell spans the eight columns, so a new column means a new colSpan as well as a cell
 * in InvoiceRow.
 */
function InvoiceTable({ invoices, actions, end }: InvoiceTableProps) {
  return (
    <TableBox label="Invoices">
      <table className="data-table [&_:is(td,th)]:px-2">
        <thead>
          <tr>
            <th>Invoice</th>
            <th>Date</th>
            <th>Customer</th>
            <th>Agent</th>
            <th className="amount">Total</th>
            <th className="amount">Balance</th>
            <th>WhatsApp</th>
            <th>Actions</th>
          </tr>
        </thead>
        <tbody>
          {invoices.map((invoice) => (
            <Boundary
              key={invoice.id}
              what={invoice.invoiceNumber}
              around={(note) => (
                <tr>
                  <td colSpan={8}>{note}</td>
                </tr>
              )}
            >
              <InvoiceRow invoice={invoice} actions={actions(invoice)} />
            </Boundary>
          ))}
        </tbody>
      </table>
      <div ref={end} />
    </TableBox>
  );
}

/**
 * The buttons come ready drawn, so that row and card decide only where they stand.
 */
type InvoiceProps = { invoice: Invoice; actions: ReactNode };

/**
 * The cells follow the order of the headings in InvoiceTable, and the two have to change together.
 */
function InvoiceRow({ invoice, actions }: InvoiceProps) {
  return (
    <tr className="hover:bg-slate-50">
      <td className="whitespace-nowrap font-medium">
        {invoice.invoiceNumber}
        {invoice.cancelled && (
          <div className="mt-1">
            <CancelledBadge />
          </div>
        )}
      </td>
      <td className="whitespace-nowrap">{formatDate(invoice.issueDate, 'day month year')}</td>
      <td className="name">
        {invoice.customerName}
        <p className="text-slate-500 text-xs">{invoice.customerPhone}</p>
      </td>
      <td>{invoice.salesAgentName || '—'}</td>
      <td className="amount font-medium">{formatMoney(invoice.totalAmount)}</td>
      <td className="amount">
        <BalanceText amount={invoice.balanceAmount} />
      </td>
      <td>{invoice.whatsappStatus}</td>
      <td className="min-w-64">{actions}</td>
    </tr>
  );
}

/**
 * Shows what InvoiceRow shows, but without headings above it, so balance and WhatsApp status carry
 * their own labels. Phone and agent share a line: with both there is a dot between them, with one
 * it stands alone, and with neither there is a dash.
 */
function InvoiceCard({ invoice, actions }: InvoiceProps) {
  const { invoiceNumber, issueDate, cancelled, customerName, customerPhone, salesAgentName } = invoice;
  return (
    <li className="flex flex-col gap-3 rounded-xl border border-slate-200 bg-white p-3">
      <div className="flex justify-between gap-3">
        <div className="min-w-0 break-words">
          <p className="font-semibold">
            #{invoiceNumber} · {formatDate(issueDate, 'day month year')} {cancelled && <CancelledBadge />}
          </p>
          <p>{customerName}</p>
          <p className="text-slate-500 text-xs">{[customerPhone, salesAgentName].filter(Boolean).join(' · ') || '—'}</p>
          <p className="text-slate-500 text-xs">WhatsApp: {invoice.whatsappStatus}</p>
        </div>
        <div className="shrink-0 text-right tabular-nums">
          <p className="font-semibold">{formatMoney(invoice.totalAmount)}</p>
          <p className="text-xs">
            <BalanceText label="Bal " amount={invoice.balanceAmount} />
          </p>
        </div>
      </div>
      {actions}
    </li>
  );
}

function CancelledBadge() {
  return <Badge tone="red">CANCELLED</Badge>;
}
