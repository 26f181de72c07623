export type DirectoryFilters = { search: string; city: string; state: string; product: string };

export const NO_FILTERS: DirectoryFilters = { search: '', city: '', state: '', product: '' };

const PAGE_SIZE = '50';

/** The path of a page of the customers that fit. What is empty isn't asked for. */
export function searchPath(filters: DirectoryFilters, page: number): string {
  const filled = Object.entries(filters).filter(([, text]) => text !== '');
  return `/customer-directory/search?${new URLSearchParams([...filled, ['page', String(page)], ['limit', PAGE_SIZE]])}`;
}
