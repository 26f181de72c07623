/*
 * Joins the ledger's filters, its pages of lines and its table. Filters and days go to the service
 * with the request for a page, while the search text only sifts the lines of the page that has
 * arrived. A failed load of vendors or categories is reported above the lines and doesn't hide
 * them.
 */
import { PagedLines } from '#app/billing/bank-statement/paged-lines.tsx';
import type { StatementLine } from '#app/billing/bank-statement/records.ts';
import type { Rules } from '#app/billing/bank-statement/rules/use-rules.ts';
import { useLinePages } from '#app/billing/bank-statement/use-line-pages.ts';
import type { Statement } from '#app/billing/bank-statement/use-statement.ts';
import { someHolds } from '#app/foundation/text/lists.ts';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { LedgerFilters, NO_FILTERS } from './ledger-filters.tsx';
import { LedgerTable } from './ledger-table.tsx';

type LedgerTabProps = {
  statement: Statement;
  rules: Rules;
  isOpen: boolean;
  onMap: (line: StatementLine) => void;
};

/** Every line of the account. */
export function LedgerTab({ statement, rules, isOpen, onMap }: LedgerTabProps) {
  // Search and filters are kept as named list views, so the two names must differ from each other.
  const [search, setSearch] = useListView('ledger', '');
  const [filters, setFilters] = useListView('ledger filters', NO_FILTERS);
  const { from, to } = statement.days;
  const pages = useLinePages(statement, { ...filters, fromDate: from, toDate: to }, isOpen);
  // Before a page has arrived there are no lines, and the table gets an empty list.
  const lines = pages.data?.filter(({ description }) => someHolds([description], search)) ?? [];
  // Pages count from 1: page 3 with 50 lines a page starts at (3 - 1) * 50 + 1 = 101.
  const firstNumber = (pages.paging.page - 1) * pages.paging.pageSize + 1;
  return (
    <div className="flex flex-col gap-3">
      <LedgerFilters
        statement={statement}
        rules={rules}
        search={search}
        onSearch={setSearch}
        filters={filters}
        onChange={(part) => setFilters({ ...filters, ...part })}
        pages={pages}
      />
      <FailedLoad loads={{ 'the vendors': rules.vendors, 'the expense categories': rules.categories }} />
      <PagedLines pages={pages} what="the transactions">
        <LedgerTable
          lines={lines}
          firstNumber={firstNumber}
          // The search looks only through what is shown.
          empty={pages.data?.length ? 'No transactions found on this page' : 'No transactions found'}
          onMap={onMap}
        />
      </PagedLines>
    </div>
  );
}
