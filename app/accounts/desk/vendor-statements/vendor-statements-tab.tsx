/*
 * Loads the vendor statements, narrows them by the filter and hands the result to the figures, the
 * filter bar and the table. Totals and rows both come from the one found list, so they agree with
 * each other under any filter. Marking as paid changes the loaded list itself, and the change then
 * runs through filter, totals and groups again.
 */
import { useMemo } from 'react';
import { Listed } from '#app/accounts/desk/listed.tsx';
import type { Desk } from '#app/accounts/desk/use-desk.ts';
import { useDeskList } from '#app/accounts/desk/use-desk-list.ts';
import { useToldLoad } from '#app/accounts/desk/use-told-load.ts';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { StatementFilterBar } from './filter-bar.tsx';
import { findEntries, NO_FILTER, vendorNamesOf } from './find-entries.ts';
import { readStatementEntry, type VendorStatementEntry } from './records.ts';
import { rowsOf, totalsOf } from './sheet-groups.ts';
import { StatementTable } from './statement-table.tsx';
import { StatementTotals } from './statement-totals.tsx';
import { useMarkPaid } from './use-mark-paid.ts';

/**
 * Used twice: for a list with no entries, and for a filter that leaves none.
 */
const NOTHING_FOUND = 'No vendor entries found';

/** What outside vendors have worked for, and what they are still owed. */
export function VendorStatementsTab({ desk, isOpen }: { desk: Desk; isOpen: boolean }) {
  const statements = useDeskList<VendorStatementEntry>('/accounts/vendor-statements', {
    read: readStatementEntry,
    area: 'Vendor statements',
    isOpen,
  });
  const { data } = statements;
  // Counts the unpaid entries of the whole list, whatever the filter hides, and is undefined while
  // there is no data.
  useToldLoad(desk, 'vendors', statements, data?.filter(({ isPaid }) => !isPaid).length);
  // The table gets this filter as JSON for its view, so a changed filter starts its growing list
  // over.
  const [filter, setFilter] = useListView('vendor statements', NO_FILTER);
  const markPaid = useMarkPaid(statements);
  // Taken from all entries, not the found ones, so that choosing one vendor doesn't remove the
  // others from the choice.
  const vendorNames = useMemo(() => vendorNamesOf(data ?? []), [data]);
  const found = useMemo(() => findEntries(data ?? [], filter), [data, filter]);
  const totals = useMemo(() => totalsOf(found), [found]);
  const rows = useMemo(() => rowsOf(found), [found]);
  return (
    <div className="flex flex-col gap-3">
      {data && (
        <>
          <StatementTotals totals={totals} />
          <StatementFilterBar filter={filter} onChange={setFilter} vendorNames={vendorNames} count={found.length} />
        </>
      )}
      <Listed list={statements} what="the vendor statements" empty={NOTHING_FOUND}>
        {() =>
          found.length > 0 ? (
            <StatementTable rows={rows} totals={totals} view={JSON.stringify(filter)} markPaid={markPaid} />
          ) : (
            <p className="py-12 text-center text-slate-500">{NOTHING_FOUND}</p>
          )
        }
      </Listed>
    </div>
  );
}
