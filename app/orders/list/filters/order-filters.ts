import type { ProductCategory } from '#app/business/products/records.ts';

/** What narrows the order list, as it stands in the boxes. */
export type OrderFilters = {
  search: string;
  /** One of `ORDER_STATUSES`, or "ALL". */
  status: string;
  /** A sales agent's id, or "ALL". */
  agentId: string;
  testOnly: boolean;
  parcelsOnly: boolean;
  categoryId: string;
  /** Texts by the id of the category's field. */
  variations: Record<string, string>;
  marginMode: '' | 'below' | 'above';
  /** In percent. */
  marginThreshold: string;
};

export const NO_FILTERS: OrderFilters = {
  search: '',
  status: 'ALL',
  agentId: 'ALL',
  testOnly: false,
  parcelsOnly: false,
  categoryId: '',
  variations: {},
  marginMode: '',
  marginThreshold: '15',
};

/** Whether there is anything to clear. */
export function isNarrowed(filters: OrderFilters): boolean {
  const { search, status, agentId, testOnly, parcelsOnly, categoryId, marginMode } = filters;
  return (
    search !== '' ||
    status !== 'ALL' ||
    agentId !== 'ALL' ||
    testOnly ||
    parcelsOnly ||
    categoryId !== '' ||
    marginMode !== ''
  );
}

/** The details looked for, as the service reads them; an empty text for none. */
export function variationQuery(category: ProductCategory | undefined, texts: OrderFilters['variations']): string {
  const wanted = (category?.config.fields ?? []).flatMap(({ id, label, builtIn }) => {
    const value = texts[id]?.trim();
    return value ? { label, value, builtIn } : [];
  });
  return wanted.length > 0 ? JSON.stringify(wanted) : '';
}

/** What the service is asked for, but for the number of the page. `variations` is the text of `variationQuery`. */
export function orderQuery(filters: OrderFilters, variations: string): string {
  const { search, status, agentId, testOnly, parcelsOnly, categoryId, marginMode, marginThreshold } = filters;
  const query = new URLSearchParams({ limit: '25', status });
  if (search.trim()) query.set('search', search.trim());
  if (agentId !== 'ALL') query.set('salesAgentId', agentId);
  if (testOnly) query.set('isTest', 'true');
  if (parcelsOnly) query.set('isParcelBooking', 'true');
  if (categoryId) query.set('categoryId', categoryId);
  if (categoryId && variations) query.set('variations', variations);
  if (marginMode && marginThreshold) {
    query.set('marginMode', marginMode);
    query.set('marginThreshold', marginThreshold);
  }
  return query.toString();
}
