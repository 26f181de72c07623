/*
 * Shows the saved calls with a filter form and a CSV export. The applied filter becomes a path,
 * the path decides what is loaded, and the loaded calls feed both the table and the export, so the
 * file holds the calls on screen. The filter form keeps its own draft; this page knows just the
 * last one applied.
 */
import { Download } from 'lucide-react';
import { useState } from 'react';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { writeCsv } from '#app/foundation/text/csv.ts';
import { indiaToday } from '#app/foundation/text/dates.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { downloadText } from '#app/foundation/ui/files/download.ts';
import { useStackedTables } from '#app/foundation/ui/lists/use-stacked-tables.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { BackLink } from '../back-link.tsx';
import { readSavedCalls } from '../records.ts';
import { historyPath, historyRows, NO_FILTER } from './call-history.ts';
import { CallTable } from './call-table.tsx';
import { FilterBar } from './filter-bar.tsx';

export default function CallHistoryPage() {
  return (
    <DashboardShell>
      <CallHistory />
    </DashboardShell>
  );
}

function CallHistory() {
  useStackedTables();
  // Starts equal to the form's own first draft, so the boxes and the list agree from the
  // beginning.
  const [filter, setFilter] = useState(NO_FILTER);
  // Built anew on each render and compared as text below, which spares comparing filters field by
  // field.
  const path = historyPath(filter);
  const calls = useServiceData(path, { on401: 'refuse', accept: readSavedCalls });
  return (
    <div className="flex flex-col gap-4 p-4 phone:gap-3 phone:p-3">
      <header>
        <BackLink />
        <div className="flex flex-wrap items-center justify-between gap-3">
          <h1 className="font-semibold text-xl">Call History</h1>
          <Button
            disabled={!calls.data?.length}
            onClick={() =>
              // The mark at the start tells spreadsheet programs how the Hindi names are written.
              downloadText(
                `call-history-${indiaToday()}.csv`,
                `\uFEFF${writeCsv(historyRows(calls.data ?? []), '\r\n')}`,
                'text/csv;charset=utf-8',
              )
            }
          >
            <Download className="size-4" aria-hidden /> Export CSV
          </Button>
        </div>
      </header>
      <FilterBar
        isLoading={calls.isReloading}
        onApply={(wanted) => {
          // An unchanged filter gives the same path, and storing it would start no new load.
          // Pressing Apply again therefore reloads explicitly, which lets the user fetch calls
          // saved in the meantime.
          if (historyPath(wanted) === path) calls.reload();
          else setFilter(wanted);
        }}
      />
      <FailedLoad loads={{ 'the calls': calls }} />
      {calls.isLoading && <Loading />}
      {calls.data && <CallTable calls={calls.data} isFiltered={path !== historyPath(NO_FILTER)} />}
    </div>
  );
}
