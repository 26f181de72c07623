/*
 * Lists the sales invoices with their tax, total and balance, through the layout that the lists of
 * the books share. Both forms of a row show the same facts and end with a link to the billing
 * page; only the GST number differs, being a dash in the table and left out of the entry when it
 * is empty.
 */
import { Link } from 'react-router';
import type { Invoice } from '#app/business/books/invoices.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { BookSection, EntryHead } from './book-section.tsx';
import type { Books } from './use-books.ts';

/**
 * In the order of the `td` elements in `cells`; a new column has to be added in both places.
 */
const COLUMNS = [
  'Invoice',
  'Customer',
  'GSTIN',
  { figure: 'GST' },
  { figure: 'Total' },
  { figure: 'Balance' },
  'WA',
  'Billing',
];

export function InvoiceSection({ books: { data, loads } }: { books: Books }) {
  return (
    <BookSection
      title="Sales Invoices"
      rows={data?.invoices}
      load={loads.invoices}
      columns={COLUMNS}
      cells={(invoice) => (
        <>
          <td className="whitespace-nowrap font-medium">{invoice.invoiceNumber}</td>
          <td className="name">{invoice.customerName}</td>
          <td>{invoice.gstNumber || '—'}</td>
          <td className="amount">{formatMoney(invoice.taxAmount)}</td>
          <td className="amount">{formatMoney(invoice.totalAmount)}</td>
          <td className="amount">{formatMoney(invoice.balanceAmount)}</td>
          <td>{invoice.whatsappStatus}</td>
          <td className="whitespace-nowrap">
            <BillingLink invoice={invoice} />
          </td>
        </>
      )}
      entry={(invoice) => (
        <>
          <EntryHead
            name={invoice.invoiceNumber}
            party={invoice.customerName}
            amount={formatMoney(invoice.totalAmount)}
          />
          <p className="flex flex-wrap items-center gap-x-3 text-slate-600 text-xs tabular-nums">
            <span>GST {formatMoney(invoice.taxAmount)}</span>
            <span>Bal {formatMoney(invoice.balanceAmount)}</span>
            <span>WA {invoice.whatsappStatus}</span>
            {invoice.gstNumber && <span>{invoice.gstNumber}</span>}
            <BillingLink invoice={invoice} />
          </p>
        </>
      )}
    />
  );
}

/**
 * The id is encoded, so that a character such as "&" in it can't end the parameter early. On
 * phones the link is at least 2.75rem high, but its negative margins take 0.75rem off at the top
 * and bottom, so it needs only 1.25rem of the line.
 */
function BillingLink({ invoice }: { invoice: Invoice }) {
  return (
    <Link
      to={`/billing?invoiceId=${encodeURIComponent(invoice.id)}`}
      className="inline-flex items-center font-medium text-blue-700 hover:underline phone:-my-3 phone:min-h-11"
    >
      View →
    </Link>
  );
}
