import { useState } from 'react';
import { useDeskLoad } from '#app/accounts/desk/use-desk-list.ts';
import { type Invoice, readInvoice } from '#app/business/books/invoices.ts';
import { type CreditDebitNote, readNote } from '#app/business/books/notes.ts';
import { type PurchaseBill, readPurchaseBill } from '#app/business/books/purchase-bills.ts';
import { readAccountNames } from '#app/business/money/account-names.ts';
import { readVendors } from '#app/business/vendors/vendors.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import { readSummary } from './records.ts';

export type Books = ReturnType<typeof useBooks>;

/** All that the tab shows. Its parts speak of each other, and so they change on the screen together. */
export function useBooks(isOpen: boolean) {
  const options = { area: 'Billing and GST', isOpen };
  const loads = {
    summary: useDeskLoad('/accounts/summary', { ...options, accept: readSummary }),
    invoices: useDeskLoad('/accounts/invoices', { ...options, accept: readInvoices }),
    bills: useDeskLoad('/accounts/purchase-bills', { ...options, accept: readBills }),
    notes: useDeskLoad('/accounts/notes', { ...options, accept: readNotes }),
    vendors: useDeskLoad('/vendors', { ...options, accept: readVendors }),
    accounts: useDeskLoad('/accounts/payment-accounts', { ...options, accept: readAccountNames }),
  };
  const latest = {
    summary: loads.summary.data,
    invoices: loads.invoices.data,
    bills: loads.bills.data,
    notes: loads.notes.data,
    vendors: loads.vendors.data,
    accounts: loads.accounts.data,
  };
  const all = Object.values(loads);
  const isReloading = all.some((load) => load.isReloading);
  // One that the service refuses only leaves its own part as it was.
  const cutOff = all.find(({ error }) => error?.cause !== undefined);
  const hasCome = !isReloading && !cutOff && all.every(({ data, error }) => data !== undefined || error !== null);

  const [data, setData] = useState<typeof latest>();
  const names = Object.keys(latest) as (keyof typeof latest)[];
  if (hasCome && names.some((name) => data?.[name] !== latest[name])) setData(latest);

  return {
    /** Undefined until it has come for the first time, and a part of it while the service refuses that. */
    data,
    loads,
    ...options,
    error: (cutOff ?? all.find(({ error }) => error))?.error ?? null,
    isReloading,
    reload: () => Promise.all(all.map((load) => load.reload())),
  };
}

const readInvoices = (rows: Invoice[]) => asList(rows).map(readInvoice);
const readBills = (rows: PurchaseBill[]) => asList(rows).map(readPurchaseBill);
const readNotes = (rows: CreditDebitNote[]) => asList(rows).map(readNote);
