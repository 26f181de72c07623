/*
 * Puts the books on one page: the figures on top, three forms to enter bills, payments and notes,
 * and below them the lists. One `useBooks` result is handed to every form and section, so they
 * share the same data and loads, and what a form saves comes back to the lists through it. Parts
 * of the data may be missing while the rest is shown.
 */
import { LoaderCircle } from 'lucide-react';
import { NotLoaded } from '#app/accounts/desk/not-loaded.tsx';
import type { Desk } from '#app/accounts/desk/use-desk.ts';
import { useToldLoad } from '#app/accounts/desk/use-told-load.ts';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { type Figure, FigureCards } from '#app/foundation/ui/figure-cards.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { useCompactLayout } from '#app/foundation/ui/page/use-compact-layout.ts';
import { InvoiceSection } from './invoice-section.tsx';
import { LedgerSection } from './ledger-section.tsx';
import { NoteForm } from './note-form.tsx';
import { NoteSection } from './note-section.tsx';
import { PurchaseBillForm } from './purchase-bill-form.tsx';
import { PurchaseBillSection } from './purchase-bill-section.tsx';
import type { AccountsSummary } from './records.ts';
import { useBooks } from './use-books.ts';
import { VendorPaymentForm } from './vendor-payment-form.tsx';

/** The books at a glance, and what is entered into them by hand. */
export function BillingGstTab({ desk, isOpen }: { desk: Desk; isOpen: boolean }) {
  const books = useBooks(isOpen);
  const { data, loads, isReloading } = books;
  // The count adds up invoices and bills, and a list that is missing counts as 0: 3 invoices
  // without any bills loaded give 3.
  useToldLoad(desk, 'accounting', books, (data?.invoices?.length ?? 0) + (data?.bills?.length ?? 0));
  const isCompact = useCompactLayout();
  // Only a first load without an error shows the spinner in place of the page. Once there is data,
  // a reload leaves the page standing, since taking the forms away would lose what is typed in
  // them.
  if (!data) return isReloading && !books.error ? <Loading /> : <NotLoaded list={books} what="the books" />;
  // Spreading `false` or `undefined` adds nothing, so this names just the parts that didn't come,
  // and is empty when all three are there. Invoices, bills and notes are left out because their
  // own sections tell of a failure.
  const missing = {
    ...(!data.summary && { 'the figures': loads.summary }),
    ...(!data.vendors && { 'the vendors': loads.vendors }),
    ...(!data.accounts && { 'the payment accounts': loads.accounts }),
  };
  return (
    <div className="flex flex-col gap-4">
      <FailedLoad loads={missing} />
      <div className="relative" aria-busy={isReloading}>
        {data.summary && (
          <FigureCards
            figures={figuresOf(data.summary)}
            className={isCompact ? 'grid-cols-2' : 'grid-cols-2 lg:grid-cols-4'}
          />
        )}
        {/* What is typed below stays in sight, and new figures tell that it has been entered. */}
        {isReloading && data.summary && (
          <span className="absolute inset-0 grid place-items-center rounded-xl bg-white/70 transition-opacity delay-300 starting:opacity-0">
            <LoaderCircle className="size-8 animate-spin text-slate-500" aria-label="Loading" />
          </span>
        )}
      </div>
      <div className="grid grid-cols-[repeat(auto-fit,minmax(18rem,1fr))] gap-4">
        <PurchaseBillForm books={books} />
        <VendorPaymentForm books={books} />
        <NoteForm books={books} />
      </div>
      <InvoiceSection books={books} />
      <PurchaseBillSection books={books} />
      <NoteSection books={books} />
      <LedgerSection books={books} />
    </div>
  );
}

/**
 * Makes four cards, which fill two rows of two in the compact layout and one row of four on large
 * screens.
 */
function figuresOf({ sales, purchases, gst }: AccountsSummary): Figure[] {
  return [
    { label: 'Sales Invoices', value: formatMoney(sales.total), note: `${formatNumber(sales.invoiceCount)} invoices` },
    { label: 'Receivable', value: formatMoney(sales.receivable), note: 'customer balance' },
    {
      label: 'Payable',
      value: formatMoney(purchases.payable),
      note: `${formatNumber(purchases.billCount)} purchase bills`,
    },
    { label: 'Net GST Estimate', value: formatMoney(gst.netPayableEstimate), note: 'output minus input' },
  ];
}
