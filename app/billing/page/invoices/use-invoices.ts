/*
 * Keeps what is typed and chosen, makes the request from it and hands out the rows that come back.
 * Typing reaches the filter only once it has settled, while a choice does so at once. A saved
 * remark shows without another load: it is written into the list and also laid over the rows on
 * their way out.
 */
import { useMemo, useState } from 'react';
import { type Invoice, readInvoice } from '#app/business/books/invoices.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { useSettled } from '#app/foundation/ui/lists/use-settled.ts';
import { invoicesPath } from './invoice-filter.ts';

/**
 * Has no search in it, so clearing the choice leaves the search alone.
 */
const NO_CHOICE = { from: '', to: '', gstType: '' };

/** The invoices that fit what is searched and chosen. */
export function useInvoices() {
  const [typed, setTyped] = useListView('invoices', '');
  const [search, searchNow] = useSettled(typed, 400);
  const [choice, setChoice] = useListView('invoice choice', NO_CHOICE);
  const filter = { search, ...choice };
  const list = useServiceData(invoicesPath(filter), {
    on401: 'refuse',
    accept: readInvoices,
    keepPrevious: true,
    remember: 'until-write',
  });
  const { data, change } = list;
  /** Those written since `from` was loaded. Beside a search that failed the list shows earlier rows, which it can't change. */
  const [remarks, setRemarks] = useState({ from: data, texts: new Map<string, string>() });
  // The remarks count only for the very array they were written beside. Once other rows are
  // loaded, `from` no longer matches and the old texts are passed over, with no need to empty
  // them.
  const invoices = useMemo(() => {
    if (remarks.from !== data) return data;
    return data?.map((row) => ({ ...row, cancellationReason: remarks.texts.get(row.id) ?? row.cancellationReason }));
  }, [data, remarks]);

  return {
    list: { ...list, data: invoices },
    // Where `change` brings a new array, that one already holds the remark and the overlay drops
    // out. Where it doesn't, the overlay shows it. Several remarks on the same rows add up, and a
    // second one for an id replaces the first.
    showRemark: (id: string, cancellationReason: string) => {
      change((rows) => rows.map((row) => (row?.id === id ? { ...row, cancellationReason } : row)));
      setRemarks(({ from, texts }) => ({
        from: data,
        texts: new Map([...(from === data ? texts : []), [id, cancellationReason]]),
      }));
    },
    filter,
    typed,
    setTyped,
    searchNow,
    choose: (part: Partial<typeof choice>) => setChoice((before) => ({ ...before, ...part })),
    clearChoice: () => setChoice(NO_CHOICE),
  };
}

/**
 * Stands outside the hook, so that `accept` is the same function at each render.
 */
const readInvoices = (rows: Partial<Invoice>[]) => asList(rows).map(readInvoice);
