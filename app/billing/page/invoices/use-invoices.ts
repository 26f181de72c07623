import { useState } from 'react';
import { type Invoice, readInvoice } from '#app/business/books/invoices.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useSettled } from '#app/foundation/ui/use-settled.ts';
import { invoicesPath } from './invoice-filter.ts';

const NO_CHOICE = { from: '', to: '', gstType: '' };

/** The invoices that fit what is searched and chosen. */
export function useInvoices() {
  const [typed, setTyped] = useState('');
  const [search, searchNow] = useSettled(typed, 400);
  const [choice, setChoice] = useState(NO_CHOICE);
  const filter = { search, ...choice };
  return {
    list: useServiceData(invoicesPath(filter), { on401: 'refuse', accept: readInvoices, keepPrevious: true }),
    filter,
    typed,
    setTyped,
    searchNow,
    choose: (part: Partial<typeof choice>) => setChoice((before) => ({ ...before, ...part })),
    clearChoice: () => setChoice(NO_CHOICE),
  };
}

const readInvoices = (rows: Partial<Invoice>[]) => asList(rows).map(readInvoice);
