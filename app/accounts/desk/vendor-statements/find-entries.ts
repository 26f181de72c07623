/*
 * Narrows the loaded statement entries in memory and lists the vendor names to choose from. An
 * entry has to pass every condition that is set, and the given array is left as it is.
 */
import { indiaDay } from '#app/foundation/text/dates.ts';
import { someHolds } from '#app/foundation/text/lists.ts';
import type { VendorStatementEntry } from './records.ts';

export const PAID_STATES = [
  { value: 'all', label: 'All Status' },
  { value: 'unpaid', label: 'Unpaid' },
  { value: 'paid', label: 'Paid' },
] as const;

/** What the statement is narrowed by. Empty texts leave all through. */
export type StatementFilter = {
  vendorName: string;
  status: (typeof PAID_STATES)[number]['value'];
  search: string;
  /** Days, both included. */
  from: string;
  to: string;
};

export const NO_FILTER: StatementFilter = { vendorName: '', status: 'all', search: '', from: '', to: '' };

export function findEntries(entries: readonly VendorStatementEntry[], filter: StatementFilter): VendorStatementEntry[] {
  const { vendorName, status, from, to } = filter;
  return entries.filter((entry) => {
    const { isPaid, productName, orderNo, sheetNo } = entry;
    if (vendorName && entry.vendorName !== vendorName) return false;
    // For "paid" the bracket is true, so entries with `isPaid` false drop out; for "unpaid" it is
    // the reverse.
    if (status !== 'all' && isPaid !== (status === 'paid')) return false;
    if (filter.search && !someHolds([entry.vendorName, productName, orderNo, sheetNo], filter.search)) return false;
    if (!from && !to) return true;
    const day = indiaDay(entry.createdAt);
    // Days are compared as texts, which needs them written year first: up to 2024-03-31,
    // 2024-04-01 drops out. An empty `from` sorts before any day, but an empty `to` would shut out
    // all, hence its own check.
    return day >= from && (!to || day <= to);
  });
}

export function vendorNamesOf(entries: readonly VendorStatementEntry[]): string[] {
  return [...new Set(entries.map(({ vendorName }) => vendorName))].filter(Boolean).sort();
}
