import { useEffect } from 'react';
import { usePagedList } from '#app/foundation/service/use-paged-list.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { type DirectoryFilters, searchPath } from './directory-search.ts';
import { type DirectoryPage, type DirectoryPlaces, type ListedCustomer, readCustomers, readPlaces } from './records.ts';

/** How long the filters rest before they are asked for, also when the screen opens: who types at once asks once. */
const REST_MS = 250;

/** The customers that fit the filters, and the cities and states to filter by. */
export function useDirectory(filters: DirectoryFilters) {
  const places = useServiceData<DirectoryPlaces, DirectoryPlaces>('/customer-directory/filters', {
    accept: readPlaces,
    on401: 'refuse',
  });

  const [asked, setAsked] = useListView<DirectoryFilters | null>('asked', null);
  useEffect(() => {
    const timer = setTimeout(() => setAsked(filters), REST_MS);
    return () => clearTimeout(timer);
  }, [filters]);

  const customers = usePagedList<ListedCustomer, DirectoryPage>(asked && ((page) => searchPath(asked, page)), {
    accept: (answer) => ({ data: readCustomers(answer), hasMore: answer.hasMore === true }),
    keepPrevious: true,
    on401: 'refuse',
  });

  return {
    places,
    customers,
    /** Changes with every new search. */
    view: JSON.stringify(asked),
    isSearching: asked !== filters || customers.isReloading || customers.isLoadingNext,
  };
}
