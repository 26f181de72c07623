/*
 * Puts the customer directory together and holds its filters. `useDirectory` turns them into
 * customers and places, which go down to the tiles, the filter bar and the list, while a changed
 * filter comes back up through `setFilters`. A sync loads both again, an import only the
 * customers. Failures of either load are shown in one place above the list.
 */
import { useMemo } from 'react';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { CustomerList } from './customer-list.tsx';
import { productNames } from './customer-texts.ts';
import { DirectoryHeader } from './directory-header.tsx';
import { NO_FILTERS } from './directory-search.ts';
import { CustomerFilterBar } from './filter-bar.tsx';
import { ImportBox } from './import-box.tsx';
import { SummaryTiles } from './summary-tiles.tsx';
import { useDirectory } from './use-directory.ts';

export default function CustomerDirectoryPage() {
  return (
    <DashboardShell>
      <CustomerDirectory />
    </DashboardShell>
  );
}

/** A part of its own, so that the frame isn't drawn again with each key in the search. */
function CustomerDirectory() {
  const [filters, setFilters] = useListView('filters', NO_FILTERS);
  // The filters run ahead of the search: the bar shows a typed key at once, while `customers` and
  // `view` follow after the pause in `useDirectory`. `isSearching` is already true during that
  // pause.
  const { places, customers, view, isSearching } = useDirectory(filters);
  // The suggestions come from the loaded customers, not from a list of all products. They are
  // worked out again when that data changes, not with each typed key.
  const products = useMemo(() => productNames(customers.data ?? []), [customers.data]);
  return (
    <div className="flex flex-col gap-3 p-3">
      <DirectoryHeader onSynced={() => Promise.all([places.reload(), customers.reload()])} />
      <SummaryTiles
        summary={customers.answer?.summary}
        cityCount={places.data?.cities.length}
        hasFailed={Boolean(customers.error || places.error)}
      />
      <CustomerFilterBar filters={filters} onChange={setFilters} places={places.data} products={products} />
      <ImportBox onImported={customers.reload} />
      <FailedLoad loads={{ 'the customers': customers, 'the cities and states': places }} />
      <CustomerList
        // Every new search folds all customers.
        key={view}
        customers={customers.data}
        hasMore={customers.hasMore}
        hasFailed={customers.error !== null}
        isSearching={isSearching}
        isLoadingNext={customers.isLoadingNext}
        onLoadNext={customers.loadNext}
      />
    </div>
  );
}
