import { type DayRange, dayRangeQuery } from '#app/billing/day-range.ts';
import { withQuery } from '#app/foundation/text/web-address.ts';

/** What the list of invoices is narrowed to. An empty text narrows nothing. */
export type InvoiceFilter = DayRange & { search: string; gstType: string };

export const GST_TYPES = [
  { value: '', label: 'All customers' },
  { value: 'registered', label: 'GST Registered' },
  { value: 'unregistered', label: 'GST Unregistered' },
];

/** The address of what the service has for a filter. */
export function invoicesPath({ search, gstType, ...days }: InvoiceFilter, { all = false } = {}): string {
  const query = new URLSearchParams([
    ...(search ? [['search', search]] : []),
    ...dayRangeQuery(days),
    ...(gstType ? [['gstType', gstType]] : []),
    ...(all ? [['all', 'true']] : []),
  ]);
  return withQuery('/billing/invoices', query);
}
